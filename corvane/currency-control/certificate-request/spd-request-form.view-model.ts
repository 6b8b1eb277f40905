/*
 * Holds the state of the request form: two editable controls, the commission account and the
 * email, and the contract to which the request belongs. The contract, the employee and the
 * accounts come in through initialize, which has to run before the controls are built from them.
 * Later fromModel copies a saved request into the controls, and updateModel writes the controls
 * and the contract's details back to a request.
 */
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import {
  PickableProduct,
  SelectProductFormControlItemViewModel,
} from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import type { EmployeeInfoModel } from 'corvane/user/models/employee-info.model';
import { ContractViewModel } from '../contracts/contract.view-model';
import type { DealPassModel } from '../contracts/deal-pass.model';
import { SpdRequestDocModel } from './spd-request-doc.model';

/** Asks the bank to fill in the certificates of supporting documents for a contract. */
export class SpdRequestFormViewModel extends DocumentCreateFormViewModel<SpdRequestDocModel, 'CommissionAccountId' | 'Email'> {
  Contract?: ContractViewModel;
  Employee?: EmployeeInfoModel;

  private _accounts: SelectProductFormControlItemViewModel[] = [];

  constructor() {
    super(DocumentTypes.request_fill_spd, DocumentModules.rozuvoz_curr, () => new SpdRequestDocModel());
    this.ButtonModels = [new ButtonViewModel(DocumentActions.save_and_sign, 'Отправить заявку', 10)];
    // The signing button is the same object in both lists; only NeedButtons also offers saving
    // without a signature.
    this.NeedButtons = [...this.ButtonModels, new ButtonViewModel(DocumentActions.only_save, 'Сохранить без подписания', 9)];
  }

  /**
   * Without a contract the employee and the products are ignored too, and whatever an earlier call
   * stored is kept.
   */
  override initialize(contract?: DealPassModel, employee?: EmployeeInfoModel, products?: PickableProduct[]): void {
    if (contract) {
      this.Contract = new ContractViewModel(contract);
      this.Employee = employee;
      this._accounts = SelectProductFormControlItemViewModel.prepareBaseData(products);
    }
    // This comes after the assignments because getControls reads _accounts, and an account list
    // filled later would not reach a control already built.
    super.initialize();
  }

  override getControls(): FormControlViewModel[] {
    return [
      new SelectProductFormControlViewModel('CommissionAccountId', undefined, this._accounts, {
        label: 'Счёт списания комиссии',
        required: true,
      }),
      new TextFormControlViewModel('Email', '', {
        label: 'Email',
        inputMode: 'email',
        maxLength: 100,
        customValidators: ValidationService.emailValidator,
      }),
    ];
  }

  override fromModel(request?: SpdRequestDocModel): void {
    if (!request) return;
    // Only the two editable values are restored. The contract's number and date are not taken from
    // the request, so Contract must come from initialize.
    this.setFormValue('CommissionAccountId', request.CommissionAccountId, true, false);
    this.setFormValue('Email', request.Email, true, false);
  }

  override updateModel(request: SpdRequestDocModel): void {
    // The control yields the picked item, of which the request keeps just the Id; with nothing
    // picked it gets ''.
    request.CommissionAccountId = this.getFormValue('CommissionAccountId')?.Id ?? '';
    request.Email = this.getFormValue('Email');
    // The user can't edit these three, so they come from Contract and become undefined if no
    // contract was given.
    request.ContrNum = this.Contract?.ContrNum;
    request.ContrDate = this.Contract?.ContrDate;
    request.DpNum = this.Contract?.DpNum;
  }
}
