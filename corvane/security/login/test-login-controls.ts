/*
 * Builds the two extra controls of test mode from the configured servers and users.
 * LoginFormViewModel loads this module on demand and watches the controls by their names,
 * TestApiEndpoint and TestUsers, so renaming one here needs the same change there.
 */
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';

/** Fields with which testers choose the server and the user. */
export function getTestControls(): FormControlViewModel[] {
  const { TestApiEndpoints, TestUsers } = UserModuleOptions.Instance.Testing;
  const servers = TestApiEndpoints.map((address) => new SelectItemModel(address, address));
  // The value is the whole user, because the log-in form takes the password from it too; the login
  // is just the label.
  const users = TestUsers.map((user) => new SelectItemModel(user, user.login));
  return [
    new AutocompleteInputFormControlViewModel('TestApiEndpoint', '', servers, { label: 'Адрес сервера', allowInput: true }),
    new SelectFormControlViewModel('TestUsers', undefined, users, { label: 'Пользователь' }),
  ];
}
