/*
 * Checks the short text area's counter and scrolling flag, and the long one's layer with its
 * cancelling and closing. Fake timers replace real waiting: `wait` advances the clock and then
 * renders, so delayed steps run when a test asks for them. `draw` puts each component into the
 * document, and the real timers return after each test.
 */
import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideNoopAnimations } from '@angular/platform-browser/animations';
import { provideIonicAngular } from '@ionic/angular';
import { provideTranslateService } from '@ngx-translate/core';

import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';
import { TextAreaFormControlComponent } from './text-area-form-control.component';
import { TextAreaLongFormControlComponent } from './text-area-long-form-control.component';

describe('text areas', () => {
  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [provideIonicAngular(), provideNoopAnimations(), provideTranslateService()] });
  });
  afterEach(() => vi.useRealTimers());

  function draw<T>(component: Type<T>, inputs: object) {
    const fixture = TestBed.createComponent(component);
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    // An element outside the document can't take the focus, which a test below checks through
    // `document.activeElement`.
    document.body.append(fixture.nativeElement);
    fixture.detectChanges();
    const wait = (time: number) => {
      vi.advanceTimersByTime(time);
      fixture.detectChanges();
    };
    return { control: fixture.componentInstance, element: fixture.nativeElement as HTMLElement, wait };
  }

  it('counts the characters, and scrolls into view only when it starts empty', () => {
    const model = new TextAreaFormControlViewModel('Purpose', 'привет', { maxLength: 210 });
    const { control, element, wait } = draw(TextAreaFormControlComponent, { model, showSymbolsCount: true, useScrollToControl: true });
    // Six characters are counted against 210, and the flag has gone false because the model
    // already has a text.
    expect([element.querySelector('.counter')!.textContent, control.useScrollToControl]).toEqual(['6 /210', false]);
    // The counter follows the model's `ValueChanges`, so setting the model is enough; the wait
    // renders the new count.
    model.setValue('');
    wait(0);
    expect(element.querySelector('.counter')!.textContent).toBe('0 /210');

    const empty = draw(TextAreaFormControlComponent, { model: new TextAreaFormControlViewModel('Purpose', ''), useScrollToControl: true });
    expect([empty.control.useScrollToControl, empty.control.symbolsCount]).toEqual([true, 0]);
  });

  it('lets the user write a long text in a layer and cancel the changes', () => {
    const model = new TextAreaFormControlViewModel('Letter', 'было');
    const { control, element, wait } = draw(TextAreaLongFormControlComponent, { model });
    const write = (text: string) => {
      element.querySelector<HTMLButtonElement>('.text')!.click();
      wait(0);
      wait(600);
      expect(document.activeElement).toBe(control.textArea!.nativeElement);
      model.Control.setValue(text);
    };
    write('стало');
    // Cancelling brings the old text back at once, while the layer's flag is checked after 300 ms.
    // Closing, further down, keeps the new text.
    control.cancelChanges();
    expect(model.CurrentValue).toBe('было');
    wait(300);
    expect(control.IsVisibleModal).toBe(false);

    write('стало');
    control.close();
    wait(300);
    expect([control.IsVisibleModal, model.CurrentValue]).toEqual([false, 'стало']);
  });
});
