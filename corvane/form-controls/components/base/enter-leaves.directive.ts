import { Directive, ElementRef } from '@angular/core';

/** Enter ends the typing, and the on-screen keyboard goes. A key that was pressed elsewhere and only released here is none of the field's. */
@Directive({
  selector: 'input[enterLeaves]',
  host: { enterkeyhint: 'done', '(keydown.enter)': 'isPressed = true', '(keyup.enter)': 'leave()', '(blur)': 'isPressed = false' },
})
export class EnterLeavesDirective {
  protected isPressed = false;

  constructor(private readonly _element: ElementRef<HTMLInputElement>) {}

  protected leave(): void {
    if (this.isPressed) this._element.nativeElement.blur();
  }
}
