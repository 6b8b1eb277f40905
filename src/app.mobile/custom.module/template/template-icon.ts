/*
 * Chooses one icon for a template by testing its module, document type and recipient type in turn.
 * The first match wins, so the order sets the priority.
 */
import { ContragentTypes, isBudgetType } from 'corvane/contragent/contragent-types.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { isCardTransfer } from 'corvane/document/kinds/document-kind';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { TemplateModel } from 'corvane/template/template.model';

/** The mark of a template's kind, on its tile and in lists. */
export function getTemplateIcon({ CorrType, DocModule, DocType }: TemplateModel): Icons {
  if (DocModule === DocumentModules.rozuvoz_curr) return Icons.usd;
  // Stands before the budget test, so a card transfer keeps the card icon whatever its `CorrType`
  // is.
  if (isCardTransfer(DocType)) return Icons.card_b2c_transfer;
  if (isBudgetType(CorrType)) return Icons.budget;
  return CorrType === ContragentTypes.SELF ? Icons.between : Icons.rub;
}
