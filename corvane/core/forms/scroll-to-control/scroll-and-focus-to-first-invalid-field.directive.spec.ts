/*
 * Tests the directive on a small page with real form controls, while the modal service and
 * scrollIntoView are mocks. A failed submit is played by raising `attempts`, running change
 * detection and waiting for one microtask, because the directive puts its work off to a promise.
 * The first test uses the fields that the page draws. The table after it uses a phone field that
 * isn't drawn and reaches the directive only through `checkedForm`, with marks added to the page
 * as plain HTML.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { NEVER } from 'rxjs';

import { filledIn } from 'corvane/core/forms/validation/filled-in';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { CheckedForm, ScrollAndFocusToFirstInvalidFieldDirective } from './scroll-and-focus-to-first-invalid-field.directive';

@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ReactiveFormsModule, ScrollAndFocusToFirstInvalidFieldDirective],
  template: `
    <div scrollAndFocusToFirstInvalidField [invalidSubmitted]="attempts" [checkedForm]="form">
      <input id="outside" [formControl]="name" />
      <div class="form__control"><input id="valid" [formControl]="city" /></div>
      <div class="form__control"><input id="first" [formControl]="name" /></div>
      <div class="form__control"><input id="second" [formControl]="name" /></div>
    </div>
  `,
})
class PageComponent {
  attempts = 0;
  form?: CheckedForm;
  /**
   * Bound to three inputs, so they turn valid and invalid together. The one outside a
   * `form__control` comes first on the page and must still be passed over.
   */
  readonly name = new FormControl('', filledIn);
  readonly city = new FormControl('Тверь', filledIn);
}

const showWarning = vi.fn();
const scrollIntoView = vi.fn();

beforeEach(() => {
  vi.clearAllMocks();
  Element.prototype.scrollIntoView = scrollIntoView;
  TestBed.configureTestingModule({ providers: [provideTranslateService(), { provide: IModalService, useValue: { showWarning } }] });
});

it('each failed submit brings the first invalid field of the page into view', async () => {
  const page = TestBed.createComponent(PageComponent);
  document.body.append(page.nativeElement);
  page.detectChanges();
  const submit = async () => {
    // Takes the focus away first, so that the id returned below can only come from this submit.
    (document.activeElement as HTMLElement | null)?.blur();
    page.componentInstance.attempts++;
    page.detectChanges();
    // The directive queued its callback during detectChanges, so it runs before this await
    // continues.
    await Promise.resolve();
    return document.activeElement?.id;
  };

  expect(await submit()).toBe('first');
  // The mock sits on the prototype, so its contexts hold the element on which each call was made.
  expect(scrollIntoView.mock.contexts[0]).toBe(document.getElementById('first'));
  page.componentInstance.name.setValue('Иван');
  page.detectChanges();
  expect(await submit()).toBe('');
});

const named = '«Телефон»: Телефон должен состоять из 11 цифр и начинаться с 7';
/**
 * The directive finds invalid fields by their CSS classes, so plain markup without a control is
 * enough.
 */
const drawn = '<div class="form__control"><input class="ng-invalid" /></div>';

it.each<[string, { markup?: string; beside?: string; obstacle?: string; change?: (control: FormControl) => void }, notice?: string]>([
  ['is named when nothing is marked', {}, named],
  ['is named when it is read-only', { markup: `<div class="is-readonly">${drawn}</div>` }, named],
  ['isn’t named while a field is marked', { markup: drawn }],
  ['isn’t named while the files are marked', { markup: '<div class="control is-wrong"></div>' }],
  ['isn’t named while the page says why', { markup: '<p role="alert">Выберите, куда сообщать</p>' }],
  ['isn’t named while a sheet shows it', { beside: '<div role="dialog"><div class="control is-wrong"></div></div>' }],
  ['isn’t named over the page’s own dialog', { obstacle: 'Укажите лимит' }],
  ['isn’t named in a step that is still to come', { change: (control) => control.markAsUntouched() }],
  [
    'isn’t named while it is being checked',
    {
      // While an async check is pending, the status of a control is PENDING and its `invalid` is
      // false. Angular starts async validators only when the sync ones pass, hence a full number
      // of 11 digits here.
      change: (control) => {
        control.setAsyncValidators(() => NEVER);
        control.setValue('79161112233');
      },
    },
  ],
])('a field that shows no error %s', async (_, { change, markup = '', beside = '', obstacle }, notice) => {
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('ru', { '«{{name}}»': '«{{name}}»' });
  translate.use('ru');
  const phone = new PhoneFormControlViewModel('Phone', '', { label: 'Телефон' });
  phone.setValue('791612');
  change?.(phone.Control);
  const page = TestBed.createComponent(PageComponent);
  // Makes the page's own fields valid; otherwise they would count as marked in each row.
  page.componentInstance.name.setValue('Иван');
  page.componentInstance.form = { obstacle, readFields: () => new Map([[phone.Control, null]]) };
  page.detectChanges();
  page.nativeElement.firstElementChild.insertAdjacentHTML('beforeend', markup);
  page.nativeElement.insertAdjacentHTML('beforeend', beside);

  page.componentInstance.attempts++;
  page.detectChanges();
  await Promise.resolve();

  // Whatever `markup` adds inside the host is scrolled to, even a read-only field, the one row
  // with both a scroll and a notice. A sheet lies outside the host and isn't scrolled to.
  expect([showWarning.mock.lastCall?.[0], scrollIntoView.mock.calls.length]).toEqual([notice, markup ? 1 : 0]);
});
