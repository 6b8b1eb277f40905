/*
 * Builds the payee form for customs payments, which adds one control, the eight-digit code of the
 * authority, to those of the full base form. The code travels in `Tax1`, the same model field that
 * holds the kind of period in a tax payment. Loading and saving extend the base methods with this
 * code and the date of the order.
 */
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { RegexpReplaceMasks } from 'corvane/core/utils/masks';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { ContragentRequisitesModel } from '../contragent-requisites.model';
import { ContragentTypes } from '../contragent-types.enum';
import { ContragentFullFormBaseViewModel } from './contragent-full-form-base.view-model';

/**
 * The lookahead refuses eight zeros before the digits are counted: '10005000' passes, '00000000'
 * and '1000500' don't.
 */
export const customsCode = '^(?!0{8})\\d{8}$';
export const customsCodeHint = 'Код таможенного органа состоит из 8 цифр и не может состоять из 0.';

/** Customs: field 107 names the authority. */
export class ContragentTamozhFormViewModel extends ContragentFullFormBaseViewModel {
  constructor(docSettings?: DocSettings | null) {
    super(ContragentTypes.TAMOZH, docSettings);
    this.start();
  }

  override getControls(): FormControlViewModel[] {
    return [
      ...super.getControls(),
      new TextFormControlViewModel('Tax1', '', {
        label: 'Код таможенного органа (107)',
        required: true,
        maxLength: 8,
        inputMode: 'numeric',
        regexpReplaceMask: RegexpReplaceMasks.onlyDigits,
        regexp: customsCode,
        hint: customsCodeHint,
      }),
    ];
  }

  /**
   * A missing model still empties the code and puts the date back to its default, whereas the tax
   * form leaves its fields untouched in that case.
   */
  override fromModel(model?: ContragentRequisitesModel | null, noValidation = false, customAgent?: unknown, stayReq = false): void {
    super.fromModel(model, noValidation, customAgent, stayReq);
    this.setFormValue('Tax1', model?.Tax1 ?? '', true, !noValidation);
    this.setFormValue('DatePay', model?.DatePay ?? getBankNow, true, !noValidation);
  }

  override updateModel(model: ContragentRequisitesModel): void {
    super.updateModel(model);
    model.Tax1 = this.getFormValue('Tax1') ?? '';
    model.DatePay = this.getFormValue('DatePay');
  }
}
