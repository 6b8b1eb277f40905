import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { MailFilterModel } from 'corvane/mail/mail-filter.model';
import { MailListFilterFormViewModel } from 'corvane/mail/mail-list-filter-form.view-model';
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

  modal.onReset();
  expect([modal.showReset, filter.toModel().Search]).toEqual([false, 'договор']);
});
