import { Directive, ElementRef } from '@angular/core';

/** Enter leaves the field, so that the on-screen keyboard closes. It reacts only when the key was also pressed in this field. */
@Directive({
  selector: 'input[enterLeaves], textarea[enterLeaves]',
  host: { enterkeyhint: 'done', '(keydown.enter)': 'press($event)', '(keyup.enter)': 'leave()', '(blur)': 'isPressed = false' },
})
export class EnterLeavesDirective {
  protected isPressed = false;

  constructor(private readonly _element: ElementRef<HTMLInputElement | HTMLTextAreaElement>) {}

  protected press(event: Event): void {
    this.isPressed = true;
    // Otherwise Enter would begin a new line in a text area.
    if (this._element.nativeElement instanceof HTMLTextAreaElement) event.preventDefault();
  }

  protected leave(): void {
    if (this.isPressed) this._element.nativeElement.blur();
  }
}
