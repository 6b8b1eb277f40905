/*
 * Builds the forms with which a company claims a credit under one of the bank's programmes. The
 * abstract base keeps the programme in `Info` and sets up the single button that signs and sends.
 * The plain form takes its limits and currency from that programme, and on updateModel combines
 * the entered amount with the programme's data. createAmount is exported, so that other forms can
 * offer the same field.
 */
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { CreditCreateOrderModel } from './credit-create-order.model';
import { CreditProgramCorporateModel } from './credit-program-corporate.model';

/** The base of the forms for the bank's credit programmes. */
export abstract class ProgramFormViewModel<
  TModel extends DocumentBaseModel = DocumentBaseModel,
  TName extends string = string,
> extends DocumentCreateFormViewModel<TModel, TName> {
  constructor(
    readonly Info: CreditProgramCorporateModel,
    type: DocumentTypes,
    modelFactory: () => TModel,
  ) {
    // `Info` is only assigned once super() has returned, so nothing that the base constructor runs
    // may read it.
    super(type, DocumentModules.rozuvoz, modelFactory);
    this.NeedButtons = this.ButtonModels = [new ButtonViewModel(DocumentActions.save_and_sign, 'Подписать и отправить', 0)];
  }
}

/** The form for a plain credit. It only contains the amount. */
export class CreditCreateFormViewModel extends ProgramFormViewModel<CreditCreateOrderModel, 'Amount'> {
  constructor(program: CreditProgramCorporateModel) {
    super(program, DocumentTypes.credit_req_lite, () => new CreditCreateOrderModel());
  }

  override getControls(): FormControlViewModel[] {
    return [createAmount(this.Info)];
  }

  override updateModel(claim: CreditCreateOrderModel): void {
    // The name has to match the one that createAmount gives its control.
    claim.Amount = parseNumber(this.getFormValue('Amount'));
    claim.CurrCode = this.Info.Currency;
    // The claim carries the server's id of the programme, not `Id`, which holds the code.
    claim.creditProductId = this.Info.OriginalId;
    claim.CreditProductName = this.Info.Caption;
  }
}

/**
 * The limits come from the programme. A `MaxAmount` of 0 is passed on as undefined, while a
 * `MinAmount` of 0 stays 0.
 */
export function createAmount(
  { Currency, MaxAmount, MinAmount }: CreditProgramCorporateModel,
  start: number | null = null,
): AmountFormControlViewModel {
  return new AmountFormControlViewModel('Amount', start, {
    label: 'Сумма кредита',
    currency: Currency,
    required: true,
    floatLabelMode: true,
    minValue: MinAmount,
    // A programme may have no maximum.
    maxValue: MaxAmount || undefined,
  });
}
