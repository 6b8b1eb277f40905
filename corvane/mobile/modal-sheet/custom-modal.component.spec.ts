/*
 * Checks three ways to close the sheet: the backdrop, the close button and a swipe on the drag
 * line. Each test calls open() for a fresh sheet, acts on its DOM and counts the calls of the
 * `close` spy, so the template's bindings are tested along with the handlers.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';

import { CustomModalComponent } from './custom-modal.component';

describe('the modal sheet', () => {
  const open = () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const sheet = TestBed.createComponent(CustomModalComponent);
    const close = vi.fn();
    sheet.componentInstance.close.subscribe(close);
    sheet.detectChanges();
    // A plain event with `changedTouches` added is enough, as detectSwipe() reads only the type
    // and `clientY`.
    const touch = (type: string, clientY: number) =>
      sheet.nativeElement.querySelector('.modal__drag').dispatchEvent(Object.assign(new Event(type), { changedTouches: [{ clientY }] }));
    const drag = (from: number, to: number) => {
      touch('touchstart', from);
      touch('touchend', to);
    };
    return { element: sheet.nativeElement as HTMLElement, close, drag };
  };

  it('is dismissed by its backdrop, not by its content', () => {
    const { element, close } = open();
    // backdropClick() compares the event's target with the `modal` element, so a click that
    // bubbles up from the content doesn't count.
    element.querySelector<HTMLElement>('.modal__content')?.click();
    expect(close).not.toHaveBeenCalled();
    element.querySelector<HTMLElement>('.modal-sheet')?.click();
    element.querySelector<HTMLElement>('.modal-sheet')?.click();
    // Pages toggle a flag, so a second event would open the sheet again.
    expect(close).toHaveBeenCalledTimes(1);
  });

  it('is closed by its close button, the only control for screen readers', () => {
    const { element, close } = open();
    element.querySelector<HTMLElement>('button')?.click();
    expect(close).toHaveBeenCalledTimes(1);
  });

  it('is closed by a swipe down', () => {
    const { close, drag } = open();
    // 30 pixels down are too few, and 200 up give -200. Only the last drag, 100 down, exceeds the
    // limit of 50.
    drag(300, 330);
    drag(300, 100);
    expect(close).not.toHaveBeenCalled();
    drag(300, 400);
    expect(close).toHaveBeenCalledTimes(1);
  });
});
