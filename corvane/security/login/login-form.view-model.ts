/*
 * Builds the log-in form, fills it with the default login and password, and converts between its
 * fields and LoginModel. In test mode two more controls arrive later, once their module has
 * loaded. A chosen user then overwrites both fields through fromModel, and a chosen server is
 * passed on through OnTestApiEndpoint, whose subscribers have to do the switching.
 */
import { Subject } from 'rxjs';

import { loadPart } from 'corvane/core/application/load-part';
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { TestUser } from 'corvane/user/models/user-testing.options';
import { LoginModel } from './login.model';

/** The form of the password log-in. In test mode the tester also chooses a server and a user. */
export class LoginFormViewModel extends FormBaseViewModel<LoginModel> {
  readonly OnTestMode = UserModuleOptions.Instance.Testing.OnTestMode;
  /** The test mode's settings are open. */
  ShowSettings = false;
  /** Emits when the tester has chosen another server. */
  readonly OnTestApiEndpoint = new Subject<string>();

  constructor() {
    super(() => new LoginModel());
    this.initialize();
    // Sets values on the controls, so it has to come after initialize.
    this.fromModel(LoginModel.createDefault());
    // A constructor can't wait, so the form exists for a while without the test controls.
    if (this.OnTestMode) void this._addTestControls();
  }

  getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('Login', '', { required: true, placeholder: 'Логин', autocomplete: 'username' }),
      new TextFormControlViewModel('Password', '', {
        required: true,
        placeholder: 'Пароль',
        inputType: 'password',
        autocomplete: 'current-password',
      }),
    ];
  }

  override fromModel({ Login, Password }: LoginModel): void {
    this.setFormValue('Login', Login, true, false);
    this.setFormValue('Password', Password, true, false);
  }

  /**
   * Writes into the given model. A field without a value becomes an empty string, as LoginModel
   * holds no null.
   */
  override updateModel(model: LoginModel): void {
    model.Login = this.getFormValue('Login') ?? '';
    model.Password = this.getFormValue('Password') ?? '';
  }

  /** Loaded separately, as only testers need these controls. */
  private async _addTestControls(): Promise<void> {
    const { getTestControls } = await loadPart(() => import('./test-login-controls'));
    // The controls must be in the form before their values can be watched below.
    for (const control of getTestControls()) this.setControl(control);
    // Clearing the choice yields no user and leaves the login and password as they are.
    this.valueChanges('TestUsers').subscribe((user?: TestUser | null) => user && this.fromModel(toLoginModel(user)));
    // The Subject itself is the observer, so values pass straight on to its subscribers.
    this.valueChanges('TestApiEndpoint').subscribe(this.OnTestApiEndpoint);
  }
}

/**
 * Makes a real LoginModel, since a plain object would lack toDto.
 */
function toLoginModel({ login, password }: TestUser): LoginModel {
  return Object.assign(new LoginModel(), { Login: login, Password: password });
}
