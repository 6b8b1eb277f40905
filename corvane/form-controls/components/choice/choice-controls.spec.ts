/*
 * Taps the labels and inputs of checkboxes, switches and radio groups and compares the view model
 * with what the DOM shows. `draw` renders one component for a model and collects its labels.
 * Several tests also lock a control and check that taps leave its value alone.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';

import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { CheckboxFormControlMobileComponent } from './checkbox-form-control-mobile.component';
import { RadioButtonFormControlMobileComponent } from './radio-button-form-control-mobile.component';
import { SwitchToggleFormControlMobileComponent } from './switch-toggle-form-control-mobile.component';

describe('choice controls', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideIonicAngular(), provideTranslateService()] }));

  function draw(component: Type<unknown>, model: FormControlViewModel) {
    const fixture = TestBed.createComponent(component);
    fixture.componentRef.setInput('model', model);
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    // Puts the host directly under the body, which makes the body its `parentElement`; the first
    // test listens there for clicks that get out.
    document.body.append(element);
    // The labels are collected once, after the first render, so the tests rely on later renders
    // keeping the same elements.
    return { element, labels: [...element.querySelectorAll('label')], refresh: () => fixture.detectChanges() };
  }

  it('ticks the box by its label without a tap on the row around it', () => {
    // The label holds a backslash followed by the letter n, not a real line break, and has to
    // become exactly one `br`.
    const model = new CheckboxFormControlViewModel('Agree', false, { label: 'Первая\\nвторая', required: true });
    const { element, labels } = draw(CheckboxFormControlMobileComponent, model);
    const onRow = vi.fn();
    element.parentElement!.addEventListener('click', onRow);
    // The browser answers a click on a label with a second click on its input. Both bubble, so the
    // host has to stop both for the count to stay 0.
    labels[0].click();
    expect([model.CurrentValue, model.Control.valid, labels[0].querySelectorAll('br').length, onRow.mock.calls.length]).toEqual([
      true,
      true,
      1,
      0,
    ]);
  });

  it('highlights the chosen side of the switch', () => {
    // False stands for the side of `additionalLabel` and true for that of `label`, so the switch
    // starts on the first of the two.
    const model = new SwitchToggleFormControlViewModel('Side', false, { type: 2, additionalLabel: 'Купить', label: 'Продать' });
    const { element, labels, refresh } = draw(SwitchToggleFormControlMobileComponent, model);
    // Renders before it reads, so each call sees the effect of the tap before it.
    const active = () => (refresh(), element.querySelector('.is-active')!.textContent!.trim());
    expect(active()).toBe('Купить');
    labels[1].click();
    expect([active(), model.CurrentValue]).toEqual(['Продать', true]);
    model.setReadonly(true);
    // `LockedDirective` disables the input only when the view is checked, so the lock takes hold
    // with this render.
    refresh();
    labels[0].click();
    expect(active()).toBe('Продать');
  });

  // The models are built while the tests are collected, before `beforeEach` runs. The radio
  // group's value is true and its only item stands for false, so a tap that got through would
  // show.
  it.each<[string, Type<unknown>, FormControlViewModel]>([
    ['checkbox', CheckboxFormControlMobileComponent, new CheckboxFormControlViewModel('Tick', true, { label: 'Срочно', readonly: true })],
    [
      'switch',
      SwitchToggleFormControlMobileComponent,
      new SwitchToggleFormControlViewModel('Toggle', true, { label: 'Срочно', readonly: true }),
    ],
    [
      'radio group',
      RadioButtonFormControlMobileComponent,
      new RadioButtonFormControlViewModel('Radio', true, RadioButtonItemViewModel.initWithTypedObject([{ label: 'Нет', model: false }]), {
        readonly: true,
      }),
    ],
  ])('doesn’t change a read-only %s, wherever the user taps', (_, component, model) => {
    const { element, labels, refresh } = draw(component, model);
    const tapAll = () => [...labels, ...element.querySelectorAll('input')].forEach((target) => target.click());
    tapAll();
    // Enabling the control makes the forms directive enable the input as well. The render after it
    // lets `LockedDirective` disable it again, and the second round of taps proves that.
    model.Control.disable();
    model.Control.enable();
    refresh();
    tapAll();
    expect(model.CurrentValue).toBe(true);
  });

  it('chooses any item that is not disabled', () => {
    const items = RadioButtonItemViewModel.initWithTypedObject([
      { label: 'Да', model: true },
      { label: 'Нет', model: false },
      { label: 'Позже', model: null },
    ]);
    items[2].Disabled = true;
    // The value false has to select the second item and not be taken for "nothing chosen",
    // although a third item stands for null.
    const model = new RadioButtonFormControlViewModel('Answer', false, items);
    const { element, labels } = draw(RadioButtonFormControlMobileComponent, model);
    const chosen = () => [...element.querySelectorAll('input')].findIndex(({ checked }) => checked);
    expect(chosen()).toBe(1);
    labels[2].click();
    expect([chosen(), model.CurrentValue]).toEqual([1, false]);
    labels[0].click();
    expect([chosen(), model.CurrentValue]).toEqual([0, true]);
  });
});
