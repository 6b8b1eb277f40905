/*
 * Keeps the form of one factor in step with its model. `setupCertSelect` or `setFormViewModel` has
 * to provide SecurityForm first; until then `fromModel` takes over only the model and its two
 * flags, and `updateModel` does nothing. Success and Canceled are copies for the page and aren't
 * written back.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SecurityModel } from 'corvane/security/core/security.model';
import { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { SecurityViewModel } from 'corvane/security/forms/security.view-model';
import { SelectSecurityTypeFormViewModel } from 'corvane/security/forms/select-security-type-form.view-model';
import { AdditionalAuthModel } from './additional-auth.model';

/** The form for one factor: the choice of a certificate, if there are several, and the fields of the factor. */
export class AdditionalAuthViewModel extends FormBaseViewModel<AdditionalAuthModel> {
  SelectSecurityTypeForm = new SelectSecurityTypeFormViewModel();
  SecurityForm?: SecurityViewModel;
  /** No attempts are left. */
  Failed = false;
  IsRestart = false;
  Success = false;
  Canceled = false;

  private _model = new AdditionalAuthModel();

  constructor(model?: AdditionalAuthModel) {
    // The base class gets a function and not the model, because `this` can't be read before
    // `super` returns and `fromModel` replaces the model later.
    super(() => this._model);
    this.initialize();
    if (model) this.fromModel(model);
  }

  getControls(): FormControlViewModel[] {
    return [];
  }

  setupCertSelect(certificates: CertificateModel[]): void {
    this.SelectSecurityTypeForm.initialize(certificates);
    // Keeps a form that `setFormViewModel` has already set, and only otherwise builds one from the
    // current model.
    this.SecurityForm ??= new SecurityViewModel(this._model.SecurityModel ?? new SecurityModel());
    this.Form.setControl('SecurityType', this.SelectSecurityTypeForm.Form);
  }

  setFormViewModel(viewModel: SecurityViewModel): void {
    this.Form.setControl('SecurityForm', viewModel.Form);
    this.SecurityForm = viewModel;
  }

  override updateModel(model: AdditionalAuthModel): void {
    if (model.SecurityModel) this.SecurityForm?.updateModel(model.SecurityModel);
  }

  override fromModel(model: AdditionalAuthModel): void {
    this._model = model;
    this.Success = model.Success;
    this.Canceled = model.Canceled;
    if (!this.SecurityForm || !model.SecurityModel) return;
    this.SecurityForm.fromModel(model.SecurityModel);
    // Only an exact 0 ends the attempts. An unknown count is undefined or NaN, and neither equals
    // 0.
    if (model.SecurityModel.LeftAttempts === 0) this.Failed = true;
  }

  restart(): void {
    this.SecurityForm?.reset();
    this.IsRestart = true;
  }

  override reset(): void {
    super.reset();
    this.SecurityForm?.reset();
  }
}
