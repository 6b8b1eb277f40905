import { Directive, ElementRef } from '@angular/core';

/** Enter ends the typing, and the on-screen keyboard goes. A key that was pressed elsewhere and only released here is none of the field's. */
@Directive({
  selector: 'input[enterLeaves], textarea[enterLeaves]',
  host: { enterkeyhint: 'done', '(keydown.enter)': 'press($event)', '(keyup.enter)': 'leave()', '(blur)': 'isPressed = false' },
})
export class EnterLeavesDirective {
  protected isPressed = false;

  constructor(private readonly _element: ElementRef<HTMLInputElement | HTMLTextAreaElement>) {}

  protected press(event: Event): void {
    this.isPressed = true;
    // In a field that grows it would begin a new line.
    if (this._element.nativeElement instanceof HTMLTextAreaElement) event.preventDefault();
  }

  protected leave(): void {
    if (this.isPressed) this._element.nativeElement.blur();
  }
}
