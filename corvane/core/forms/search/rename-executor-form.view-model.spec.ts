/*
 * Tests when a rename can be submitted, by filling one form from an item and then changing its
 * fields in turn.
 */
import { RenameExecutorFormViewModel } from './rename-executor-form.view-model';

it('a new name can be submitted only when it differs and fits', () => {
  const form = new RenameExecutorFormViewModel();
  form.fromModel({ Title: 'Основной', sharedAccess: 'true' });
  expect([form.CanSubmit, form.getSharedAccessValue()]).toEqual([false, true]);

  const canSubmit = (alias: string) => {
    form.setFormValue('Alias', alias);
    return form.CanSubmit;
  };
  expect([canSubmit('  Запасной '), form.toModel()]).toEqual([true, 'Запасной']);
  // The first name equals the present one, and the second is one character over the maximum of
  // 255.
  expect(['Основной', 'я'.repeat(256)].map(canSubmit)).toEqual([false, false]);
  form.setFormValue('Alias', 'Основной');
  form.setFormValue('SharedAccess', false);
  expect(form.CanSubmit).toBe(false);
});
