import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SecurityModel } from 'corvane/security/core/security.model';
import { SecurityViewModel } from 'corvane/security/forms/security.view-model';
import type { RequisitItemViewModel } from 'corvane/shared/view-models/requisit-item.view-model';
import { ConfirmationModel } from './confirmation.model';

/** Data about the operation that the views can show. */
export interface RequisitesResult {
  Title?: string;
  Fields?: RequisitItemViewModel[];
  /** The caption of the link that cancels the confirmation. */
  CancelText?: string;
  /** The new login, if the operation changes it. */
  Login?: string;
}

/** The form of one confirmation, from the challenge to the accepted answer. */
export class ConfirmationViewModel extends FormBaseViewModel<ConfirmationModel> {
  SecurityModel = new SecurityModel();
  SecurityForm?: SecurityViewModel;
  RequisitesResult?: RequisitesResult | null;
  NeedUserInput = true;
  /** The bank has sent a code before, so the next request asks for a new one. */
  isRestart = false;
  Success = false;
  LeftAttempts?: number;

  constructor(public DocumentId?: string) {
    super(() => new ConfirmationModel(DocumentId));
    this.initialize();
  }

  getControls(): FormControlViewModel[] {
    return [];
  }

  setSecurityForm(form: SecurityViewModel): void {
    this.SecurityForm?.unsubscribeFromChanges();
    this.SecurityForm = form;
    this.Form.setControl('SecurityForm', form.Form);
    this.setFormValid(this.Form.valid);
  }

  /** Updates the form from the bank's question or from its result. */
  override fromModel({ SecurityModel: security }: ConfirmationModel): void {
    this.SecurityModel = security;
    this.NeedUserInput = security.NeedUserInput;
    this.Success = security.Success;
    this.LeftAttempts = security.LeftAttempts;
    this.isRestart = true;
    this.SecurityForm?.fromModel(security);
  }

  override updateModel(model: ConfirmationModel): void {
    model.DocumentId = this.DocumentId;
    model.SecurityModel = this.SecurityModel;
    this.SecurityForm?.updateModel(model.SecurityModel);
  }
}
