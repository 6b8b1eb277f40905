/*
 * Compares the text area's width and text with the last measured ones on each change detection run
 * and, when they differ, fits the height in the next animation frame.
 */
import { Directive, DoCheck, ElementRef, Input } from '@angular/core';

/** Lets a text area grow with its text, up to a number of rows. */
@Directive({ selector: 'textarea[kwAutoHeight]' })
export class AutoHeightDirective implements DoCheck {
  @Input('kwAutoHeight') maxRows?: number | null;
  private _measured?: string;

  constructor(private readonly _element: ElementRef<HTMLTextAreaElement>) {}

  ngDoCheck(): void {
    const area = this._element.nativeElement;
    const key = `${area.clientWidth} ${area.value}`;
    if (key === this._measured) return;
    this._measured = key;
    requestAnimationFrame(() => this.fit(area));
  }

  private fit(area: HTMLTextAreaElement): void {
    const { lineHeight, paddingTop, paddingBottom } = getComputedStyle(area);
    const limit = this.maxRows ? this.maxRows * parseFloat(lineHeight) + parseFloat(paddingTop) + parseFloat(paddingBottom) : Infinity;
    // `scrollHeight` is never less than the visible height, so without `auto` first the area
    // couldn't shrink when text is deleted.
    area.style.height = 'auto';
    area.style.height = `${Math.min(area.scrollHeight, limit)}px`;
  }
}
