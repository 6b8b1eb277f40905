import { TemplateEndPoints } from 'corvane/template/template.end-points';
import type { TemplateDto } from 'corvane/template/template.model';
import { feature } from '../frame/feature';
import { BankTemplate, templatesOf } from '../templates/template-book';

/** The templates of a company. They are made where documents are saved. */
export default feature('templates', ({ app, bank, at }) => {
  const { TemplateGetAll, TemplateGetById, TemplateDelete } = TemplateEndPoints.Instance;
  const toDto = (template: BankTemplate): TemplateDto => ({
    ...templatesOf(bank).toIdentity(template),
    corrType: template.body['corrType'] as number,
    amount: template.body['amount'] as number,
    currency: 'RUB',
    description: template.description,
  });

  app.get(at(TemplateGetAll), ({ company }) => ({ template: templatesOf(bank).of(company.id).map(toDto) }));

  app.get<{ Querystring: { id?: string } }>(at(TemplateGetById), ({ query, company }) => {
    const template = templatesOf(bank).get(company.id, query.id);
    return { ...template.body, ...templatesOf(bank).toIdentity(template) };
  });

  app.post<{ Querystring: { template_id?: string } }>(at(TemplateDelete), ({ query, company }) => {
    templatesOf(bank).delete(company.id, query.template_id);
    return {};
  });
});
