/*
 * Renders form controls with Angular's TestBed and checks what surrounds the field: which
 * component is drawn for a model, where hint and label stand, and when messages appear. The tests
 * share `draw`, which creates a component, sets its inputs and returns the host element with
 * functions to go on. From there a test changes an input, the model or the DOM and reads the
 * elements again. A change made on the model itself reaches the DOM only after `refresh`.
 */
import { ChangeDetectionStrategy, Component, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormGroup } from '@angular/forms';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';

import { FORM_CONTROL_FACTORY_OPTIONS, FormControlFactoryMobileService } from 'corvane/form-controls/form-control-factory-mobile.service';
import { GenericControlComponent } from 'corvane/form-controls/generic-control.component';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlTypes } from 'corvane/form-controls/view-models/form-control-types';
import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HintPosition } from 'corvane/form-controls/view-models/hint-position';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { RadioButtonFormControlMobileComponent } from 'corvane/form-controls/components/choice/radio-button-form-control-mobile.component';
import { FormControlContainerMobileComponent } from './form-control-container-mobile.component';
import { FormControlMobileComponent } from './form-control-mobile.component';

/**
 * Inherits the inputs of the mobile base, so it can take the place of a built-in control. The bare
 * text of its template is what the test looks for.
 */
@Component({ selector: 'own-switch', changeDetection: ChangeDetectionStrategy.Eager, template: 'own' })
class OwnSwitchComponent extends FormControlMobileComponent {}

describe('control frame', () => {
  // No translations are loaded, so `instant` gives each key back and the Russian texts can be
  // compared as they were written.
  beforeEach(() => TestBed.configureTestingModule({ providers: [provideIonicAngular(), provideTranslateService()] }));

  function draw(component: Type<unknown>, inputs: { model?: FormControlViewModel; form?: FormGroup; options?: FormControlOptions }) {
    const fixture = TestBed.createComponent(component);
    // Sets all the given inputs before the one render, so a new model and its options arrive in
    // the same `ngOnChanges`. `setInput` is needed for that hook to run, as a plain assignment to
    // the instance wouldn't trigger it.
    const set = (changes: object) => {
      Object.entries(changes).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
      fixture.detectChanges();
    };
    set(inputs);
    const element: HTMLElement = fixture.nativeElement;
    return { element, set, refresh: () => fixture.detectChanges() };
  }

  it('draws the component for the kind of control with the options of this place, and follows a new model', () => {
    const text = new TextFormControlViewModel('Login', '', { label: 'Логин', hint: 'Подсказка', required: true });
    const changes = vi.fn();
    // Subscribes before the first render, so that an event sent while the options are being
    // applied would be counted. The 0 expected below holds the rule that options are replaced
    // silently.
    text.ValueChanges.subscribe(changes);
    const { element, set } = draw(GenericControlComponent, { model: text, options: { showLabel: false, placeholder: 'Введите логин' } });

    const field = element.querySelector('text-control input')!;
    // With `showLabel: false` no label element is drawn, but the field keeps its name for screen
    // readers in `aria-label`.
    expect([field.getAttribute('placeholder'), field.getAttribute('aria-label'), element.querySelector('label')]).toEqual([
      'Введите логин',
      'Логин',
      null,
    ]);
    // The options of the place name only two keys, so the model's own hint and its `required` rule
    // have to survive.
    expect([text.Hint, text.Control.hasError('required'), changes.mock.calls.length]).toEqual(['Подсказка', true, 0]);

    // `options` is cleared explicitly, because an input that `set` doesn't name keeps its former
    // value and would go with the checkbox too.
    set({ model: new CheckboxFormControlViewModel('Agree', true, { label: 'Да' }), options: undefined });
    expect(element.querySelector<HTMLInputElement>('checkbox-control input')!.checked).toBe(true);
    set({ model: undefined });
    expect(element.children.length).toBe(0);
  });

  it('lets an application replace single kinds', () => {
    // Has to come before `draw`: once the first component is created, TestBed no longer accepts
    // overrides.
    TestBed.overrideProvider(FORM_CONTROL_FACTORY_OPTIONS, { useValue: { switchToggle: OwnSwitchComponent } });
    const { element } = draw(GenericControlComponent, { model: new SwitchToggleFormControlViewModel('Notify', true) });
    expect(element.textContent).toBe('own');
    // The override names only `switchToggle`, so the other kinds must keep their components;
    // `Text` stands for them here.
    expect(TestBed.inject(FormControlFactoryMobileService).getControl(FormControlTypes.Text)).toBeDefined();
  });

  // Each row gives the end of the test's name, the hint position, whether the label floats and the
  // selector of the expected parent. `TOP` is listed twice, as its place depends on the label:
  // `.inner-hint` with a fixed one, `.row` with a floating one.
  it.each([
    ['inside the field, away from its text', HintPosition.TOP, false, '.inner-hint'],
    ['behind the field', HintPosition.RIGHT, false, '.row'],
    ['behind the field when the label floats', HintPosition.TOP, true, '.row'],
    ['inside the field', HintPosition.WITHIN, true, '.inner-hint'],
  ])('puts the hint %s', (_, hintPosition, floatLabelMode, place) => {
    const model = new TextFormControlViewModel('Inn', '', { label: 'ИНН', hint: '10 цифр', hintPosition, floatLabelMode });
    const { element } = draw(GenericControlComponent, { model });
    // The count guards against a hint drawn in two places at once, which the check of the parent
    // alone would let pass.
    expect(element.querySelectorAll('app-custom-hint').length).toBe(1);
    expect(element.querySelector(`${place} > app-custom-hint`)).not.toBeNull();
  });

  it('keeps the label of a group above it, as only a box has room for it inside', () => {
    const items = RadioButtonItemViewModel.initWithTypedObject([{ label: 'Да', model: true }]);
    // Asks for a floating label on purpose: the group has to draw it in `.caption` all the same.
    const model = new RadioButtonFormControlViewModel('Answer', null, items, { label: 'Ответ', floatLabelMode: true });
    const { element } = draw(RadioButtonFormControlMobileComponent, { model });
    expect(element.querySelector('.caption label')?.textContent).toBe('Ответ');
  });

  it('uses a checkbox’s short title in messages, and shows a warning instead of the messages', () => {
    const model = new CheckboxFormControlViewModel('Agree', false, {
      label: 'Длинное <b>согласие</b>',
      hint: '?',
      errorTitle: 'Согласие',
      required: true,
    });
    // Messages wait until the control is touched, so without this call the unticked required box
    // would show none.
    model.markAsTouched();
    // The result is dropped, so the service is created here only for what its construction does.
    TestBed.inject(FormControlFactoryMobileService);
    const { element, refresh } = draw(FormControlContainerMobileComponent, { model });
    // The model has both a label and a hint, yet the container draws neither for a checkbox.
    expect([element.querySelector('label'), element.querySelector('kw-hint')]).toEqual([null, null]);
    expect(element.querySelector('control-messages')!.textContent).toContain('required');
    // The control is still touched and invalid at this point, so it is the warning alone that
    // removes the messages.
    model.showWarning = true;
    refresh();
    expect(element.querySelector('control-messages')).toBeNull();
  });

  it('tells the view model about focus and blur, and shows errors only after the user has left the field, also to screen readers', () => {
    const model = new TextFormControlViewModel('Inn', '', { required: true });
    // Both streams write to one list, so the final check covers their order and that each came
    // exactly once.
    const events: string[] = [];
    model.Focus.subscribe(() => events.push('focus'));
    model.OnBlur.subscribe(() => events.push('blur'));
    const { element, refresh } = draw(GenericControlComponent, { model });
    const field = element.querySelector('input')!;

    // A dispatched event runs the handlers without depending on which element really has the focus
    // in the test's document.
    field.dispatchEvent(new Event('focus'));
    refresh();
    // The required field is empty and so invalid from the start, but only `onblur` marks it as
    // touched. Until then the text of the whole control must be empty.
    expect([!!element.querySelector('.is-focused'), element.textContent!.trim()]).toEqual([true, '']);
    field.dispatchEvent(new Event('blur'));
    refresh();
    expect([!!element.querySelector('.is-focused'), element.textContent!.trim(), events]).toEqual([
      false,
      'Заполните поле',
      ['focus', 'blur'],
    ]);
    // Follows the id from the field to its message, as a screen reader does. The attribute has to
    // hold a single existing id, or the selector finds nothing.
    const messages = element.querySelector(`#${field.getAttribute('aria-describedby')}`);
    expect([field.getAttribute('aria-invalid'), messages?.textContent?.trim()]).toEqual(['true', 'Заполните поле']);
  });
});
