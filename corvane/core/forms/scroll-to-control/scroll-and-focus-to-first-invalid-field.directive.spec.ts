import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';

import { filledIn } from 'corvane/core/forms/validation/filled-in';
import { ScrollAndFocusToFirstInvalidFieldDirective } from './scroll-and-focus-to-first-invalid-field.directive';

@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ReactiveFormsModule, ScrollAndFocusToFirstInvalidFieldDirective],
  template: `
    <div scrollAndFocusToFirstInvalidField [invalidSubmitted]="attempts">
      <input id="outside" [formControl]="name" />
      <div class="form__control"><input id="valid" [formControl]="city" /></div>
      <div class="form__control"><input id="first" [formControl]="name" /></div>
      <div class="form__control"><input id="second" [formControl]="name" /></div>
    </div>
  `,
})
class PageComponent {
  attempts = 0;
  readonly name = new FormControl('', filledIn);
  readonly city = new FormControl('Тверь', filledIn);
}

it('each failed submit brings the first invalid field of the page into view', async () => {
  const scrollIntoView = vi.fn();
  Element.prototype.scrollIntoView = scrollIntoView;
  const page = TestBed.createComponent(PageComponent);
  document.body.append(page.nativeElement);
  page.detectChanges();
  const submit = async () => {
    (document.activeElement as HTMLElement | null)?.blur();
    page.componentInstance.attempts++;
    page.detectChanges();
    await Promise.resolve();
    return document.activeElement?.id;
  };

  expect(await submit()).toBe('first');
  expect(scrollIntoView.mock.contexts[0]).toBe(document.getElementById('first'));
  page.componentInstance.name.setValue('Иван');
  page.detectChanges();
  expect(await submit()).toBe('');
});
