import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import { LoginModel } from './login.model';

/** The form of the password log-in. In test mode the tester also chooses a server and a user. */
export class LoginFormViewModel extends FormBaseViewModel<LoginModel> {
  readonly OnTestMode = UserModuleOptions.Instance.Testing.OnTestMode;
  /** The settings of the test mode are open. */
  ShowSettings = false;

  constructor() {
    super(() => new LoginModel());
    this.initialize();
    this.fromModel(LoginModel.createDefault());
    if (this.OnTestMode) this.valueChanges('TestUsers').subscribe((user?: TestUser) => user && this._takeUser(user));
  }

  getControls(): FormControlViewModel[] {
    const login = new TextFormControlViewModel('Login', '', { required: true, placeholder: 'Логин', autocomplete: 'username' });
    const password = new TextFormControlViewModel('Password', '', {
      required: true,
      placeholder: 'Пароль',
      inputType: 'password',
      autocomplete: 'current-password',
    });
    return this.OnTestMode ? [login, password, ...getTestControls()] : [login, password];
  }

  override fromModel({ Login, Password }: LoginModel): void {
    this.setFormValue('Login', Login, true, false);
    this.setFormValue('Password', Password, true, false);
  }

  override updateModel(model: LoginModel): void {
    model.Login = this.getFormValue('Login') ?? '';
    model.Password = this.getFormValue('Password') ?? '';
  }

  private _takeUser({ login, password }: TestUser): void {
    this.setFormValue('Login', login);
    this.setFormValue('Password', password);
  }
}

interface TestUser {
  login: string;
  password: string;
}

function getTestControls(): FormControlViewModel[] {
  const { TestApiEndpoints, TestUsers } = UserModuleOptions.Instance.Testing;
  const servers = TestApiEndpoints.map((address: string) => new SelectItemModel(address, address));
  const users = TestUsers.map((user: TestUser) => new SelectItemModel(user, user.login));
  return [
    new AutocompleteInputFormControlViewModel('TestApiEndpoint', '', servers, { label: 'Адрес сервера', allowInput: true }),
    new SelectFormControlViewModel('TestUsers', undefined, users, { label: 'Пользователь' }),
  ];
}
