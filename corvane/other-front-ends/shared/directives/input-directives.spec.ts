/*
 * Tests five directives together in one small row, mostly by DOM events and their visible effects.
 * create() mocks the platform, fixes the height of the row and applies the wanted state before the
 * first rendering. The heard list records which handlers ran and in what order, so a test notices
 * missing events as well as repeated ones.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular';

import { AutoSelectTextDirective } from './auto-select-text.directive';
import { KeyboardFluidLayoutDirective } from './keyboard-fluid-layout.directive';
import { LastForDirective } from './last-for.directive';
import { StopPropogateDirective } from './stop-propogate.directive';
import { TabInputDirective } from './tab-input.directive';

@Component({
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AutoSelectTextDirective, KeyboardFluidLayoutDirective, LastForDirective, StopPropogateDirective, TabInputDirective],
  template: `
    <div keyboardfluidlayout (click)="heard.push('row')" (keydown)="(0)" tabindex="0">
      <button type="button" stopPropogate="click" [lastfor]="isLast" (last)="heard.push('last')" (click)="heard.push('button')">
        Удалить
      </button>
      <input autoSelectText tabOnGo value="1500" [readOnly]="readOnly" />
    </div>
  `,
})
class RowComponent {
  readonly heard: string[] = [];
  isLast = false;
  readOnly = false;
}

describe('directives of rows and inputs', () => {
  async function create(state: Partial<RowComponent> = {}) {
    TestBed.configureTestingModule({ providers: [{ provide: Platform, useValue: { ready: () => Promise.resolve('dom') } }] });
    const fixture = TestBed.createComponent(RowComponent);
    // The row must be part of the document, as focus() and document.activeElement don't work for
    // detached elements.
    document.body.append(fixture.nativeElement);
    const row: HTMLElement = fixture.nativeElement.querySelector('div');
    // An own property hides the inherited getter, so the height is 800 whatever the DOM of the
    // test measures.
    Object.defineProperty(row, 'clientHeight', { value: 800 });
    // Assigned before the first detectChanges(), so the directives start with this state instead
    // of seeing a later change.
    Object.assign(fixture.componentInstance, state);
    fixture.detectChanges();
    await fixture.whenStable();
    return {
      fixture,
      heard: fixture.componentInstance.heard,
      row,
      button: row.querySelector('button')!,
      input: row.querySelector('input')!,
    };
  }

  it('doesn’t report a tap on a button to its row', async () => {
    const { heard, button } = await create();
    button.click();
    // The missing "row" shows that the click reached the button's own handler but not the one on
    // the surrounding div.
    expect(heard).toEqual(['button']);
  });

  it('reports once that the last row is drawn', async () => {
    const { fixture, heard } = await create();
    expect(heard).toEqual([]);
    fixture.componentInstance.isLast = true;
    fixture.detectChanges();
    // The second pass changes nothing, so it would reveal an event sent at each check instead of
    // once.
    fixture.detectChanges();
    expect(heard).toEqual(['last']);
  });

  it.each([
    [false, 4],
    [true, 0],
  ])('with readonly %s selects %i characters on focus', async (readOnly, selected) => {
    const { input } = await create({ readOnly });
    // Starts from an empty selection at 0, so an end of 4 can come just from selecting all of
    // "1500". A readonly field must stay at 0.
    input.setSelectionRange(0, 0);
    input.focus();
    expect(input.selectionEnd).toBe(selected);
  });

  it.each([
    [13, true],
    [49, false],
  ])('after key %i has left the field: %s', async (keyCode, isLeft) => {
    const { input } = await create();
    input.focus();
    const event = new KeyboardEvent('keydown', { keyCode, cancelable: true });
    input.dispatchEvent(event);
    // Enter (13) must both leave the field and have its default action cancelled, and another key
    // must do neither, so one flag describes both results.
    expect([document.activeElement !== input, event.defaultPrevented]).toEqual([isLeft, isLeft]);
  });

  it('leaves space for the keyboard', async () => {
    const { row } = await create();
    // A plain event with the height attached stands for the keyboard opening: 800 - 300 leaves 500
    // pixels for the row. Closing it must bring back a relative height, not the measured 800
    // pixels.
    window.dispatchEvent(Object.assign(new Event('keyboardDidShow'), { keyboardHeight: 300 }));
    expect(row.style.height).toBe('500px');
    window.dispatchEvent(new Event('keyboardDidHide'));
    expect(row.style.height).toBe('100%');
  });
});
