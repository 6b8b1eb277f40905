import { Directive, ElementRef, EventEmitter, OnDestroy, Output } from '@angular/core';

const duration = 140;

/** Plays a short animation when its element is tapped, and then reports the tap. */
@Directive({ selector: '[clickAnimation]', host: { '(click)': 'press($event)' } })
export class ClickAnimationDirective implements OnDestroy {
  @Output() readonly clickAnimation = new EventEmitter<MouseEvent>();

  private _timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  ngOnDestroy(): void {
    clearTimeout(this._timer);
  }

  /** Ignores a second tap during the animation. */
  protected press(event: MouseEvent): void {
    if (this._timer) return;
    this._element.nativeElement.animate?.([{ transform: 'none' }, { transform: 'scale(0.97)' }, { transform: 'none' }], {
      duration,
      id: 'press',
    });
    this._timer = setTimeout(() => {
      this._timer = undefined;
      this.clickAnimation.emit(event);
    }, duration);
  }
}
