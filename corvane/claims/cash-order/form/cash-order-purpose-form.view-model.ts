/*
 * Holds one line of an order's cash: an amount, a purpose picked from a list and an explanation.
 * CashPurposes creates the lines, listens to their controls and replaces the list of purposes
 * whenever a choice in one line affects what the others may offer. The line itself knows nothing
 * of its neighbours or of the order's total.
 */
import { CashPurposeDto } from 'corvane/claims/cash-order/data/purpose.dto';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { CashSymbolModel } from 'corvane/products/core/models/cash-symbol.model';

/** The captions of the fields in a line. */
export interface CashPurposeCaptions {
  amount: string;
  purpose: string;
  clarification: string;
  clarificationHint: string;
}

/**
 * These also apply when CashPurposes passes undefined as captions, since a default parameter
 * replaces undefined.
 */
export const withdrawalCaptions: CashPurposeCaptions = {
  amount: 'Сумма по цели',
  purpose: 'Цель снятия',
  clarification: 'Уточнение цели',
  clarificationHint: 'Уточните, на что пойдут наличные, например: номер и дата договора',
};

/** A part of the cash with its purpose. */
export class CashOrderPurposeFormViewModel extends FormBaseViewModel<CashPurposeDto, 'Amount' | 'Purpose' | 'Clarification'> {
  constructor(
    private readonly _getPurposeOfCashWithdrawal: () => SelectItemModel[],
    private readonly _currency: string,
    private readonly _captions = withdrawalCaptions,
  ) {
    super(() => ({ cashSymbolId: 0, amount: 0 }));
  }

  get amountFormControl(): FormControlViewModel {
    return this.ControlsMap.Amount;
  }

  get purposeFormControl(): SelectFormControlViewModel {
    return this.ControlsMap.Purpose as SelectFormControlViewModel;
  }

  get clarificationFormControl(): FormControlViewModel {
    return this.ControlsMap.Clarification;
  }

  /**
   * The select yields the whole item because of resultValue 'object', and the item carries the
   * cash symbol as RelatedData. Undefined until a purpose is chosen.
   */
  get purpose(): CashSymbolModel | undefined {
    return (this.purposeFormControl.CurrentValue as SelectItemModel | null)?.RelatedData;
  }

  get purposeSymbol(): string {
    return this.purpose?.symbol ?? '';
  }

  /**
   * The callback for the purposes is called once here, for the initial list. Later lists are
   * assigned to ListItems from outside.
   */
  override getControls(): FormControlViewModel[] {
    const { amount, clarification, clarificationHint, purpose } = this._captions;
    return [
      new AmountFormControlViewModel('Amount', undefined, {
        required: true,
        label: amount,
        currency: this._currency,
        minValue: 0.01,
        showFastButton: false,
      }),
      new SelectFormControlViewModel('Purpose', undefined, this._getPurposeOfCashWithdrawal(), {
        required: true,
        resultValue: 'object',
        label: purpose,
      }),
      new TextAreaFormControlViewModel('Clarification', '', {
        required: false,
        label: clarification,
        hint: clarificationHint,
        maxLength: 200,
      }),
    ];
  }

  /** For some purposes the bank requires an explanation. */
  setClarificationRequired(required: boolean): void {
    // The options are replaced only on a real change, as this is called each time the purpose
    // changes.
    if (this.clarificationFormControl.IsRequired !== required) this.clarificationFormControl.replaceOptions({ required });
  }

  override fromModel(purpose?: CashPurposeDto): void {
    if (!purpose) return;
    // Looks only among the purposes that this line currently offers. If the stored one is barred
    // for the account or taken by another line, the field becomes null and, being required, has to
    // be chosen again. The amount and the explanation are still restored.
    const item = this.purposeFormControl.ListItems.find(({ Value }) => Number(Value) === purpose.cashSymbolId);
    this.setFormValue('Purpose', item ?? null, true, false);
    this.setFormValue('Amount', purpose.amount, true, false);
    this.setFormValue('Clarification', purpose.clarification ?? '', true, false);
  }

  /**
   * Expects a chosen purpose, as the id would otherwise be NaN. An empty explanation is left out
   * of the result altogether, because spreading an empty string adds no properties.
   */
  getData(): CashPurposeDto {
    const clarification = this.getFormValue('Clarification') as string;
    return {
      cashSymbolId: Number(this.purpose?.id),
      amount: this.getFormValue('Amount') ?? 0,
      ...(clarification && { clarification }),
    };
  }
}
