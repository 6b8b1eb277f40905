/*
 * Tests two button components inside a host, as their captions, bindings and outputs come from a
 * parent's template. Both report to the same array, so the result of a tap shows which of them
 * reacted and in what order.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ButtonViewModel } from './button.view-model';
import { KwUiButtonComponent } from './kw-ui-button.component';

@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, KwUiButtonComponent],
  template: `
    <kw-ui-button [model]="model" [enabled]="enabled" [loading]="loading" (onClick)="actions.push($event)">Далее</kw-ui-button>
    <app-custom-button [disabled]="!enabled" (click)="actions.push('custom')">Готово</app-custom-button>
  `,
})
class HostComponent {
  /**
   * Left undefined, it makes the button show the caption that the host projects.
   */
  model?: ButtonViewModel;
  enabled = true;
  loading = false;
  readonly actions: unknown[] = [];
}

describe('buttons', () => {
  function create(state: Partial<HostComponent>) {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(HostComponent);
    // The state has to be in place before the first change detection, so that the buttons are
    // first drawn with it.
    Object.assign(fixture.componentInstance, state);
    fixture.detectChanges();
    const element: HTMLElement = fixture.nativeElement;
    return {
      actions: fixture.componentInstance.actions,
      button: element.querySelector('button')!,
      custom: element.querySelector<HTMLElement>('app-custom-button')!,
    };
  }

  // A model decides the caption as soon as there is one. Even its empty title wins over the
  // projected text.
  it.each([
    ['its own caption without a model', undefined, 'Далее'],
    ["the model's title", new ButtonViewModel('save', 'Сохранить', 1), 'Сохранить'],
    ['an empty title of its model', new ButtonViewModel('save', '', 1), ''],
  ])('show %s', (_, model, caption) => {
    expect(create({ model }).button.textContent?.trim()).toBe(caption);
  });

  // `enabled` is bound to both buttons, so false silences both. `loading` and the model belong to
  // `kw-ui-button` alone, so in those rows the other button still reports `custom`.
  it.each<[string, Partial<HostComponent>, unknown[]]>([
    ['an enabled button', {}, ['save', 'custom']],
    ['a disabled button', { enabled: false }, []],
    ['a busy button', { loading: true }, ['custom']],
    ["a disabled model's button", { model: new ButtonViewModel('save', 'Сохранить', 1, undefined, true) }, ['custom']],
  ])('report a tap on %s', (_, state, expected) => {
    // The row's state is spread last, so its own model replaces the default one.
    const { button, custom, actions } = create({ model: new ButtonViewModel('save', 'Сохранить', 1), ...state });

    button.click();
    // This clicks the element itself and not something inside it, so the disabled row also shows
    // that such a click isn't reported.
    custom.click();

    expect(actions).toEqual(expected);
  });
});
