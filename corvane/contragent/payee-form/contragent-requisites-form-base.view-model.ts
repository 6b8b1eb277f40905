import dayjs from 'dayjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { paymentText } from 'corvane/core/forms/validation/purpose.validator';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { getBankNow, getBankToday } from 'corvane/core/utils/calendar.utils';
import { DocSettings } from 'corvane/document/models/doc-settings';
import { DateFormControlViewModel } from 'corvane/form-controls/view-models/date-form-control.view-model';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { getInnControlOptions, getKppControlOptions } from 'corvane/form-controls/view-models/requisite-control.options';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { ContragentRequisitesModel } from '../contragent-requisites.model';

export const corrFullNameMaxLength = 160;

/** The fields of all payee forms, so that the surrounding form can ask for any of them without knowing the kind. */
export type PayeeField =
  | 'Fullname'
  | 'Inn'
  | 'Kpp'
  | 'Stat'
  | 'Kbk'
  | 'Okato'
  | 'Ground'
  | 'Tax'
  | 'TaxNalogPeriod'
  | 'Tax1'
  | 'Tax2'
  | 'Tax3'
  | 'TaxCodeNum'
  | 'TaxCodeDate'
  | 'TaxType'
  | 'DatePay'
  | 'NumberPP';

/**
 * The payee of a payment, or the requisites of a counterparty. The name is only part of the form while it is shown: most
 * surrounding forms have a name field of their own, with suggestions.
 */
export abstract class ContragentRequisitesFormBaseViewModel extends FormBaseViewModel<ContragentRequisitesModel, PayeeField> {
  protected showFullName = false;
  protected readonly _fullname = this.createFullnameControl();
  /** The payee's account, which may decide on the required fields. */
  protected _accNumber = '';

  constructor(readonly DocSettings?: DocSettings | null) {
    super(() => new ContragentRequisitesModel());
  }

  get ShowFullName(): boolean {
    return this.showFullName;
  }

  static getInnControlOptions(options?: FormControlOptions): FormControlOptions {
    return getInnControlOptions(options);
  }

  setShowFullName(show: boolean): void {
    if (show === this.showFullName) return;
    this.showFullName = show;
    if (show) {
      this.setControl(this._fullname);
      this.ControlCounter?.add([this._fullname]);
    } else {
      this.removeControl('Fullname');
      this.ControlCounter?.remove([this._fullname]);
    }
  }

  changesCorrAccNumber(accNumber?: string | null): void {
    this._accNumber = accNumber ?? '';
  }

  /** With `stayReq` the INN and the KPP are kept. */
  override fromModel(model?: ContragentRequisitesModel | null, noValidation = false, _customAgent?: unknown, stayReq = false): void {
    this._fullname.setValue(model?.Fullname ?? '', true, !noValidation);
    if (stayReq) return;
    this.setFormValue('Inn', model?.Inn ?? '', true, !noValidation);
    this.setFormValue('Kpp', model?.Kpp || (model?.Inn ? '0' : ''), true, !noValidation);
  }

  /** A hidden name is left out, as the surrounding form provides it. */
  override updateModel(model: ContragentRequisitesModel): void {
    if (this.ShowFullName) model.Fullname = this._fullname.getValue() ?? '';
    model.Inn = this.getFormValue('Inn') ?? '';
    model.Kpp = this.getFormValue('Kpp') ?? '';
  }

  /** The date of the order, within the days that the bank accepts. */
  getDatePayControl(): DateFormControlViewModel {
    const { DocBeforeDays = 0, DocAfterDays = 0 } = this.DocSettings ?? {};
    const isLimited = !!DocBeforeDays || !!DocAfterDays;
    const minDate = () => dayjs(getBankToday()).subtract(DocBeforeDays, 'day').toDate();
    const maxDate = () => dayjs(getBankToday()).add(DocAfterDays, 'day').toDate();
    return new DateFormControlViewModel('DatePay', getBankNow, {
      label: 'Дата создания',
      required: true,
      ...(isLimited && { minDate, maxDate, customValidators: ValidationService.checkDocDate(minDate, maxDate) }),
    });
  }

  protected getInnControl(options?: FormControlOptions): FormControlViewModel {
    return new TextFormControlViewModel('Inn', '', getInnControlOptions({ inputMode: 'numeric', ...options }));
  }

  protected getKppControl(options?: FormControlOptions): FormControlViewModel {
    return new TextFormControlViewModel('Kpp', '', getKppControlOptions(options));
  }

  private createFullnameControl(): FormControlViewModel {
    return new TextAreaFormControlViewModel('Fullname', '', {
      label: 'Наименование получателя',
      required: true,
      maxLength: corrFullNameMaxLength,
      isOneLine: true,
      customValidators: [ValidationService.notOnlySpaces(), paymentText],
    });
  }
}
