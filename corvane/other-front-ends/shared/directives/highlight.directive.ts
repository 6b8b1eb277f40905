import { Directive, ElementRef, Input } from '@angular/core';

/** Changes the background colour while the pointer is over the element. */
@Directive({
  selector: '[highlight]',
  host: { '(mouseenter)': "paint(highlightColor || 'beige')", '(mouseleave)': "paint('')" },
})
export class HighlightDirective {
  @Input('highlight') highlightColor?: string;

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  protected paint(color: string): void {
    this._element.nativeElement.style.backgroundColor = color;
  }
}
