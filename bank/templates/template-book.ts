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
  /** Who made it, and has it alone until it is shared. */
  owner?: string;
  /** The payment as it is made each time. */
  body: DocumentBody;
  /** It pays itself by this schedule, which its user has confirmed. */
  plan?: TemplatePlanDto;
  plannedBy?: string;
  nextRun?: string;
  /** The payment is no longer the one for which the schedule was confirmed: nothing is paid until it is confirmed anew. */
  isPlanStopped?: boolean;
  /** The payment of which its user has been told beforehand. */
  toldOf?: string;
}

/** What a user confirms with a schedule: who is paid, from where, how much and for what. */
const terms = [
  ...['accId', 'amount', 'description', 'creditContractNum', 'inn', 'kpp'],
  ...['corrFullname', 'corrInn', 'corrKpp', 'corrAccNumber', 'corrBankBik'],
  ...['stat', 'kbk', 'okato', 'ground', 'tax1', 'tax2', 'tax3', 'taxdocnum', 'uin'],
  // Of an exchange.
  ...['amountDebit', 'amountCredit', 'creditAccId', 'corrBankSwift'],
];

/** Payments that companies keep to make them again. */
export class TemplateBook {
  private _templates: BankTemplate[] = [];
  private _lastId = 700_000;

  get all(): BankTemplate[] {
    return this._templates;
  }

  of(companyId: string): BankTemplate[] {
    return this._templates.filter((template) => template.companyId === companyId);
  }

  /** Those that this user has: the user's own, and what the company's others share. */
  seenBy(login: string, companyId: string): BankTemplate[] {
    return this.of(companyId).filter(({ description, owner = login }) => owner === login || String(description.sharedAccess) === 'true');
  }

  find(login: string, companyId: string, id: unknown): BankTemplate | undefined {
    return this.seenBy(login, companyId).find((template) => template.id === String(id));
  }

  get(login: string, companyId: string, id: unknown): BankTemplate {
    return this.find(login, companyId, id) ?? refuse(404, 4041, 'Шаблон не найден');
  }

  /** A template that the client names by its `clientUuid` is made once, however often it comes. */
  keep(companyId: string, type: DocumentTypes, description: TemplateDescriptionDto, body: DocumentBody, owner?: string): BankTemplate {
    const known = this.of(companyId).find(({ description: { clientUuid } }) => clientUuid && clientUuid === description.clientUuid);
    if (known) return this.change(known, description, body);
    const template = { id: String(++this._lastId), companyId, type, description, owner, body };
    this._templates.push(template);
    return this.change(template, description, body);
  }

  change(template: BankTemplate, description: TemplateDescriptionDto, body: DocumentBody): BankTemplate {
    // Each payment gets a day and a number of its own.
    const { id: _id, clientUuid: _uuid, docDate: _date, docNumber: _number, futurePaymentDate: _day, ...payment } = body;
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
