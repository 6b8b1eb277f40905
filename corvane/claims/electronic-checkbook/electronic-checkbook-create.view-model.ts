/*
 * Provides a form with a single field, the account, for both connecting and disconnecting the
 * electronic checkbook. The action type is fixed at construction and passes into each claim that
 * the form creates. The accounts arrive through `initialize`, after which a preset account can be
 * selected, and `updateModel` finally copies the chosen one into the claim.
 */
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectProductFormControlItemViewModel } from 'corvane/form-controls/view-models/select-product-form-control-item.view-model';
import { SelectProductFormControlViewModel } from 'corvane/form-controls/view-models/select-product-form-control.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { ElectronicCheckbookActionType } from './data/enums/electronic-checkbook-action-type.enum';
import { DocumentElectronicCheckbookRequestModel } from './data/models/document-electronic-checkbook-request.model';

/** A claim that connects the electronic checkbook to an account or disconnects it. */
export class ElectronicCheckbookCreateViewModel extends DocumentCreateFormViewModel<DocumentElectronicCheckbookRequestModel, 'AccId'> {
  private _accounts: SelectProductFormControlItemViewModel[] = [];

  /**
   * The factory uses the constructor's parameter, not `this.ActionType`, which is assigned only
   * after `super` has returned.
   */
  constructor(readonly ActionType: ElectronicCheckbookActionType) {
    super(
      DocumentTypes.electronic_checkbook_request,
      DocumentModules.rozuvoz,
      () => new DocumentElectronicCheckbookRequestModel(ActionType),
    );
    this.NeedButtons = [
      new ButtonViewModel(DocumentActions.save_and_sign, 'Подписать и отправить', 1),
      new ButtonViewModel(DocumentActions.only_save, 'Сохранить', 2),
    ];
    this.ButtonModels = this.NeedButtons;
  }

  get accIdFormControl(): FormControlViewModel {
    return this.ControlsMap.AccId;
  }

  override initialize(accounts: AccountModel[]): void {
    // `getControls` offers this list, so it has to be filled before the base class starts its own
    // initialization.
    this._accounts = SelectProductFormControlItemViewModel.prepareData(accounts) as SelectProductFormControlItemViewModel[];
    super.initialize();
  }

  override getControls(): FormControlViewModel[] {
    // Only a connection checks the chosen account with the checkbook validator; a disconnection
    // just requires that one is chosen.
    const isConnection = this.ActionType === ElectronicCheckbookActionType.CREATE;
    return [
      new SelectProductFormControlViewModel('AccId', undefined, this._accounts, {
        required: true,
        label: 'Счёт подключения',
        placeholder: 'Выберите счёт',
        customValidators: isConnection ? ValidationService.checkAccElectronicCheckbook() : undefined,
      }),
    ];
  }

  override updateModel(claim: DocumentElectronicCheckbookRequestModel): void {
    // The form's value is the whole selected item, not its id. With nothing selected, both the id
    // and the number become undefined.
    const account: SelectProductFormControlItemViewModel | null = this.getFormValue('AccId');
    claim.AccId = account?.Id;
    claim.AccNumber = account?.Number;
    // The date is taken whenever the claim is updated, so a form left open overnight gets the new
    // day.
    claim.DocDate = getBankToday();
  }
}
