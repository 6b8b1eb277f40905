import { isSet } from 'corvane/core/utils/flag.utils';
import type { DocumentId, DocumentIdentityDto } from 'corvane/document/core/document-identity';
import type { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getDocumentModuleByType } from 'corvane/document/core/get-document-module-by-type';
import type { TemplatePlanDto } from 'corvane/template/plan/template-plan.model';
import type { TemplateDescriptionDto } from 'corvane/template/template-description.model';
import type { DocumentBody } from '../documents/document-kind';
import { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';

export interface BankTemplate {
  id: string;
  companyId: string;
  type: DocumentTypes;
  description: TemplateDescriptionDto;
  /** The user who created the template. Others only see it when it is shared. */
  owner?: string;
  /** The data of the payment. */
  body: DocumentBody;
  /** The confirmed schedule for automatic payments. */
  plan?: TemplatePlanDto;
  plannedBy?: string;
  nextRun?: string;
  /** The payment was changed after the schedule had been confirmed, so no payments are made until it is confirmed again. */
  isPlanStopped?: boolean;
  /** The payment about which the user has already been told in advance. */
  toldOf?: string;
}

/** The data that a user confirms together with a schedule: the payee, the account, the sum and the purpose. */
const terms = [
  ...['accId', 'amount', 'description', 'creditContractNum', 'inn', 'kpp'],
  ...['corrFullname', 'corrInn', 'corrKpp', 'corrAccNumber', 'corrBankBik'],
  ...['stat', 'kbk', 'okato', 'ground', 'tax1', 'tax2', 'tax3', 'taxdocnum', 'uin'],
  // Fields of an exchange.
  ...['amountDebit', 'amountCredit', 'creditAccId', 'corrBankSwift'],
];

/** The companies' payment templates. */
export class TemplateBook {
  private _templates: BankTemplate[] = [];
  private _lastId = 700_000;

  get all(): BankTemplate[] {
    return this._templates;
  }

  of(companyId: string): BankTemplate[] {
    return this._templates.filter((template) => template.companyId === companyId);
  }

  /** The user's own templates, and those that other users of the company share. */
  seenBy(login: string, companyId: string): BankTemplate[] {
    return this.of(companyId).filter(({ description, owner = login }) => owner === login || isSet(description.sharedAccess));
  }

  find(login: string, companyId: string, id: unknown): BankTemplate | undefined {
    return this.seenBy(login, companyId).find((template) => template.id === String(id));
  }

  get(login: string, companyId: string, id: unknown): BankTemplate {
    return this.find(login, companyId, id) ?? refuse(404, 4041, 'Шаблон не найден');
  }

  /** Creates a template. If the client gives a `clientUuid`, a repeated request doesn't create a second one. */
  keep(companyId: string, type: DocumentTypes, description: TemplateDescriptionDto, body: DocumentBody, owner?: string): BankTemplate {
    const known = this.of(companyId).find(({ description: { clientUuid } }) => clientUuid && clientUuid === description.clientUuid);
    if (known) return this.change(known, description, body);
    const template = { id: String(++this._lastId), companyId, type, description, owner, body };
    this._templates.push(template);
    return this.change(template, description, body);
  }

  change(template: BankTemplate, description: TemplateDescriptionDto, body: DocumentBody): BankTemplate {
    // Each payment gets its own date and number.
    const { id: _id, clientUuid: _uuid, docDate: _date, docNumber: _number, ...payment } = body;
    const changeStamp = new Date().toISOString();
    const createStamp = template.body['createStamp'] ?? changeStamp;
    if (template.plan && terms.some((name) => String(template.body[name] ?? '') !== String(payment[name] ?? '')))
      template.isPlanStopped = true;
    return Object.assign(template, { description, body: { ...payment, createStamp, changeStamp } });
  }

  delete(template: BankTemplate): void {
    this._templates = this._templates.filter((other) => other !== template);
  }

  toIdentity({ id, type }: BankTemplate): DocumentIdentityDto & { id: DocumentId } {
    return { id, docType: type, docModule: getDocumentModuleByType(type) };
  }
}

export function checkDescription({ name }: TemplateDescriptionDto): void {
  if (!name?.trim()) refuse(400, 4002, 'Укажите название шаблона');
}

export function templatesOf(bank: Bank): TemplateBook {
  return bank.keep('templates', () => new TemplateBook()).value;
}
