/*
 * Adds templates to the common document form page. When a run ends, its action and the route's
 * createTemplate flag choose the notice and the next page: a template alone goes through
 * _endTemplate, a payment that also makes a template goes to _ending, and other cases fall to the
 * base class.
 */
import { Directive, inject } from '@angular/core';
import { catchError, of } from 'rxjs';

import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { TemplateService } from 'corvane/template/template.service';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { pageAddresses } from '../page-addresses';
import { getPaymentNotice } from './payment-notices';

const planStopped = 'Платёж изменён. Подтвердите график ещё раз, чтобы автоплатёж продолжился';

const isTemplateOnly = ({ run }: DocumentCreateFormViewModel) => run.action === DocumentActions.save_template;

/** The form of a ruble payment. It can also save the payment as a template, or save only a template. */
@Directive()
export abstract class TransferFormPage<
  TForm extends DocumentCreateFormViewModel & { EditTemplate: boolean; templateName: string },
  TConfig extends DocumentFormConfig,
> extends DocumentFormPage<TForm, TConfig> {
  private readonly _templates = inject(TemplateService);
  /**
   * Read once, when the page is created; a route without the flag counts as false.
   */
  private readonly _makesTemplate = Boolean(this._route.snapshot.data['createTemplate']);

  protected override getNotice(outcome: DocumentOutcome, model: TForm): string | undefined {
    if (isTemplateOnly(model)) return this._ending.describeTemplate(model.templateName);
    return getPaymentNotice(outcome, model.run.action);
  }

  protected override finish(model: TForm, outcome: DocumentOutcome): void {
    // Tested first, so saving just a template ends this way even on a route with createTemplate.
    // If the user has already left the page, a payment with a template is finished by the base
    // class.
    if (isTemplateOnly(model)) this._endTemplate(model, outcome);
    else if (this._page.isHere && this._makesTemplate) this._ending.showTemplateAndPayment(model.toIdentity(), model.templateName);
    else super.finish(model, outcome);
  }

  /** The bank stops a template's schedule when its payment has changed, so the user is asked to confirm the schedule again. */
  private _endTemplate(model: TForm, outcome: DocumentOutcome): void {
    const { EditTemplate, Id } = model;
    // Only an edited template with an id is read again. A new one, or a failed read, gives
    // undefined and leads to the list of templates. An edited template with Id 15 and a stopped
    // plan leads to the schedule page with '15' as the last part.
    const changed = EditTemplate && Id !== undefined ? this._templates.getById(Id).pipe(catchError(() => of(undefined))) : of(undefined);
    changed.subscribe((template) => {
      if (template?.IsPlanStopped) this.tellAndGoOn(planStopped, ['/cabinet/template/autopay/create', String(Id)]);
      else this.tellAndGoOn(this._describe(model, outcome), [pageAddresses.templates]);
    });
  }
}
