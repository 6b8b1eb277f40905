/*
 * Describes the form for a salary project claim: its controls, its submit button and the way its
 * values get into the claim. Data flows in through initialize, which keeps the loaded accounts,
 * offices and name for getControls to build the fields from. It flows out through updateModel,
 * which reads the controls by name and writes the claim. The control names therefore have to agree
 * between the union type, getControls and updateModel.
 */
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { AmountFormControlViewModel } from 'corvane/form-controls/view-models/amount-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PickableOffice, toOfficeItem } from 'corvane/form-controls/view-models/office-form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { SalaryPackageRequestModel } from './salary-package-request.model';

/**
 * Most names equal a field of the claim; 'Office' is the exception, since one choice fills both
 * OfficeCode and OfficeName.
 */
export type SalaryProjectCreateControl =
  'ClientCount' | 'WageFund' | 'PaymentDates' | 'AccId' | 'Office' | 'ResponsibleEmployee' | 'Phone' | 'Email';

/** The company's data and the choices that the bank offers. */
export interface SalaryProjectCreateData {
  accounts: AccountModel[];
  offices: PickableOffice[];
  /**
   * An empty string when the name couldn't be loaded; it is the starting value of the contact
   * person field.
   */
  person?: string;
}

/** The claim for a salary project. */
export class SalaryProjectCreateFormViewModel extends DocumentCreateFormViewModel<SalaryPackageRequestModel, SalaryProjectCreateControl> {
  /**
   * Set by initialize, not by the constructor, so getControls throws if it is called earlier.
   */
  private _data!: SalaryProjectCreateData;

  constructor() {
    super(DocumentTypes.salary_package_req, DocumentModules.rozuvoz, () => new SalaryPackageRequestModel());
    this.ButtonModels = [new ButtonViewModel(DocumentActions.save_and_sign, 'Отправить заявку', 1)];
  }

  /**
   * The data has to be stored before the base initialization runs, so that getControls finds it
   * when the controls are built.
   */
  override initialize(data: SalaryProjectCreateData): void {
    this._data = data;
    super.initialize();
  }

  /**
   * The employee count is a text field limited to digits: the mask strips everything else, and the
   * pattern demands at least one digit other than zero. So "0012" is accepted, "000" is refused,
   * and with six characters the largest count is 999999. The first account is preselected, while
   * the office starts empty and must be chosen. E-mail is the only field that isn't required.
   */
  override getControls(): FormControlViewModel[] {
    const { accounts, offices, person } = this._data;
    const items = SelectProductFormControlItemViewModel.prepareBaseData(accounts);
    return [
      new TextFormControlViewModel('ClientCount', '', {
        label: 'Количество сотрудников',
        required: true,
        inputMode: 'numeric',
        maxLength: 6,
        regexpReplaceMask: /\D/g,
        regexp: /^0*[1-9]\d*$/,
      }),
      new AmountFormControlViewModel('WageFund', null, {
        label: 'Месячный фонд оплаты труда',
        required: true,
        currency: 'RUB',
        minValue: 1,
        showFastButton: false,
      }),
      new TextFormControlViewModel('PaymentDates', '', {
        label: 'Плановые даты перечисления средств',
        placeholder: 'Например, 5 и 20 числа',
        required: true,
        maxLength: 100,
      }),
      new SelectProductFormControlViewModel('AccId', items[0], items, { label: 'Счёт списания заработной платы', required: true }),
      new SelectFormControlViewModel('Office', null, offices.map(toOfficeItem), {
        label: 'Офис, в котором сотрудники будут получать карты',
        placeholder: 'Выберите офис',
        required: true,
        resultValue: 'object',
        showDescription: true,
      }),
      new TextFormControlViewModel('ResponsibleEmployee', person, { label: 'ФИО контактного лица', required: true, maxLength: 150 }),
      new PhoneFormControlViewModel('Phone', '', { label: 'Телефон', required: true }),
      new TextFormControlViewModel('Email', '', {
        label: 'E-mail',
        inputMode: 'email',
        maxLength: 100,
        customValidators: ValidationService.emailValidator,
      }),
    ];
  }

  override updateModel(claim: SalaryPackageRequestModel): void {
    // The office control is set up with resultValue 'object', so this is the whole item and not
    // just its code. Without a choice both office fields become undefined.
    const office = this.getFormValue('Office');
    // Leading zeros disappear here, so "0012" is stored as 12, and an empty field becomes
    // undefined instead of 0.
    claim.ClientCount = Number(this.getFormValue('ClientCount')) || undefined;
    // The control starts as null, which the claim's optional number doesn't allow, hence the
    // change to undefined.
    claim.WageFund = this.getFormValue('WageFund') ?? undefined;
    claim.PaymentDates = this.getFormValue('PaymentDates');
    // The control's value is a product item, and the claim needs only its Id.
    claim.AccId = this.getFormValue('AccId')?.Id;
    claim.OfficeCode = office?.Value;
    claim.OfficeName = office?.Name;
    claim.ResponsibleEmployee = this.getFormValue('ResponsibleEmployee');
    claim.Phone = this.getFormValue('Phone') ?? '';
    claim.Email = this.getFormValue('Email') ?? '';
  }
}
