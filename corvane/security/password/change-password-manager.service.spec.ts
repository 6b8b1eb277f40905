/*
 * Checks what the user is told when the answer to a password change never arrives. The manager
 * then reads the settings again and compares the salts from before and after.
 */
import { lastValueFrom, of, throwError } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { lostAnswer } from 'corvane/core/http-requests/name-failure';
import { ChangePasswordManagerService } from './change-password-manager.service';

describe('a change of the password whose answer is lost', () => {
  // Each row holds a title, the settings before the change, the salt afterwards and a part of the
  // expected text.
  it.each([
    ['has happened if the salt is another one', { saltPassword: 'old' }, 'new', 'changed'],
    ['has not happened if the former salt stays', { saltPassword: 'old', systemPasswordSalt: 'new' }, 'old', lostAnswer],
    ['may have happened at a bank with one salt for all', { saltPassword: 'all', systemPasswordSalt: 'all' }, 'all', 'мог измениться'],
    ['may have happened at a bank that names no salt', {}, undefined, 'мог измениться'],
  ])('%s', async (_, settings, saltAfter, told) => {
    const getLocked = vi.fn(() => of({ Data: settings as object }));
    const changePasswordWithoutConfirm = () => {
      // The form and the start of the change still read the former settings. Only the lookup after
      // the failure gets `saltAfter`, as if the bank had handled the request before the answer was
      // lost.
      getLocked.mockReturnValue(of({ Data: { ...settings, saltPassword: saltAfter } }));
      return throwError(() => Object.assign(ErrorModel.create(lostAnswer), { IsSilent: true }));
    };
    const manager = new ChangePasswordManagerService({ getLocked } as never, { changePasswordWithoutConfirm } as never);
    const form = await lastValueFrom(manager.initilaize());

    // Success and failure both become a text, so one expectation covers all rows.
    const outcome = await lastValueFrom(manager.changePasswordWithoutConfirm(form)).then(
      () => 'changed',
      ({ ErrorText }: ErrorModel) => ErrorText,
    );
    expect(outcome).toContain(told);
  });
});
