/*
 * Checks two rules of the letter filter. Edits made in the modal stay in the modal's own model
 * until submit, and the letter type is remembered separately for incoming and outgoing letters.
 * Both tests read the result through `toModel()`, and each step builds on the state left by the
 * one before, so their order matters.
 */
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { MailFilterModel } from 'corvane/mail/mail-filter.model';
import { MailListFilterFormViewModel } from 'corvane/mail/mail-list-filter-form.view-model';
import { DictionaryMailTypeModel } from 'corvane/mail/mail-dictionaries';
import { MailTypeDirectory } from 'corvane/mail/mail.enums';
import { MailListFilterFormModaComponent } from './mail-list-filter-form-moda.component';

it('changes the filter for letters only when the user applies it, and can reset it', () => {
  const usual = new MailFilterModel(DateRangeModel.getLastMonth(), '');
  const filter = new MailListFilterFormViewModel(undefined, usual);
  const modal = new MailListFilterFormModaComponent();
  modal.initialize(filter, usual);
  expect(modal.showReset).toBe(false);

  modal.model?.setFormValue('Search', 'договор');
  expect([modal.showReset, filter.toModel().Search]).toEqual([true, '']);
  modal.onSubmit();
  expect(filter.toModel().Search).toBe('договор');

  // No submit follows the reset, so the filter still holds the text applied earlier.
  modal.onReset();
  expect([modal.showReset, filter.toModel().Search]).toEqual([false, 'договор']);
});

it('remembers the type of letters for each direction, also across a filter that was applied', () => {
  const { MailFromBank, MailToBank } = MailTypeDirectory;
  // The index becomes the code: '0' is the type for letters from the bank, '1' for letters to it.
  const types = [MailFromBank, MailToBank].map(
    (velmoraMailType, index) => new DictionaryMailTypeModel({ code: `${index}`, velmoraMailType }),
  );
  const filter = new MailListFilterFormViewModel(undefined, new MailFilterModel(undefined, '', '', undefined, '', 'Тарифы'));
  filter.setMailTypes(types, undefined, '/mail/inbox');
  filter.setFormValue('Type', '0');
  filter.setMailTypes(types, '/mail/inbox', '/mail/outbox');
  expect(filter.toModel()).toMatchObject({ MailType: '', InActiveMailType: '0', SubCategory: 'Тарифы' });

  filter.setFormValue('Type', '1');
  filter.fromModel(filter.toModel());
  // Going back to incoming letters swaps the pair: '0' is active again and '1' waits as the
  // inactive type. `SubCategory` must survive each switch.
  filter.setMailTypes(types, '/mail/drafts', '/mail/unread');
  expect(filter.toModel()).toMatchObject({ MailType: '0', InActiveMailType: '1', SubCategory: 'Тарифы' });
});
