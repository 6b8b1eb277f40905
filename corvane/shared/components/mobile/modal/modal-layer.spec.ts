/*
 * Checks how the layer measures itself and closes, through a small page that hosts the keyboard
 * variant. Fake timers drive the waiting times, and a table of heights by class name replaces the
 * layout. `open` creates the page with the wanted inputs and returns what a test needs to advance
 * the time and look up elements.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideNoopAnimations } from '@angular/platform-browser/animations';

import { ModalLayerForKeyboardMobileComponent } from './modal-layer-for-keyboard-mobile.component';

@Component({
  selector: 'test-editor',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ModalLayerForKeyboardMobileComponent],
  template: `
    <modal-layer-for-keyboard
      [visible]="visible"
      [autoHeight]="autoHeight"
      [disabledParts]="footer ? [] : ['Footer']"
      (onClose)="visible = false"
    >
      <h2 modal-layer-header>Назначение</h2>
      <textarea modal-layer-body></textarea>
      <button modal-layer-footer>Готово</button>
    </modal-layer-for-keyboard>
  `,
})
class EditorComponent {
  visible = true;
  autoHeight = false;
  footer = true;
}

describe('a modal layer', () => {
  // In pixels, by an element's first class. The tests share this table, so one that changes a
  // height puts it back.
  const heights: Record<string, number> = { 'modal-layer__panel': 640, 'modal-layer__header': 56, 'modal-layer__footer': 72 };
  const open = async (inputs: Partial<EditorComponent> = {}) => {
    const editor = TestBed.createComponent(EditorComponent);
    Object.assign(editor.componentInstance, inputs);
    // The first pass applies changed inputs, the second one draws what the timers have changed.
    const draw = async (time: number) => {
      editor.detectChanges();
      await vi.advanceTimersByTimeAsync(time);
      editor.detectChanges();
    };
    // Longer than the 100 ms that a measurement waits, so the body has its styles before a test
    // looks at it.
    await draw(200);
    const find = (name: string) => document.querySelector<HTMLElement>(`.modal-layer${name}`);
    return { editor, draw, find };
  };

  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [provideNoopAnimations()] });
    // jsdom computes no layout.
    vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockImplementation(function (this: HTMLElement) {
      return this.classList.contains('is-empty') ? 0 : (heights[this.classList[0]] ?? 0);
    });
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  // Both measured cases give 640 - 56 = 584, as the footer changes only the padding. With
  // `autoHeight` no inline style is written.
  it.each([
    ['header and footer', {}, '584px', '72px'],
    ['the header alone', { footer: false }, '584px', '0px'],
    ['nothing, being as high as its content', { autoHeight: true }, '', ''],
  ])('gives its body the height of %s', async (_, inputs, height, paddingBottom) => {
    const { find } = await open(inputs);
    expect(find('__body')?.style).toMatchObject({ height, paddingBottom });
  });

  it('adapts its size when the keyboard opens', async () => {
    const { draw, find } = await open();
    heights['modal-layer__panel'] = 400;
    window.dispatchEvent(new Event('keyboardWillShow'));
    // Exactly the waiting time of a measurement; then 400 - 56 = 344.
    await draw(100);
    expect(find('__body')?.style.height).toBe('344px');
    heights['modal-layer__panel'] = 640;
  });

  it('closes by a tap beside it and leaves nothing behind', async () => {
    const { editor, draw, find } = await open();
    find('__panel')?.click();
    expect(editor.componentInstance.visible).toBe(true);
    find('__backdrop')?.click();
    expect(editor.componentInstance.visible).toBe(false);
    // The page reacts to `onClose` at once, but the container stays until the fade-out has ended.
    await draw(1000);
    expect(find('')).toBeNull();
  });
});
