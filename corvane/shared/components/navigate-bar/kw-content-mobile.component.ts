import { ChangeDetectionStrategy, Component, ElementRef, EventEmitter, Input, NgZone, OnDestroy, OnInit, Output } from '@angular/core';

/** The frame of a page: the bar stays at the top, the content area scrolls, and the loader covers both. */
@Component({
  selector: 'kw-content',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { '[class.plain]': 'hideBg', '[class.no-image]': 'hideBg || hideImageBg' },
  template: `<ng-content />`,
  styles: `
    :host {
      position: relative;
      display: flex;
      flex: 1 1 auto;
      flex-direction: column;
      height: 100%;
      min-height: 0;
      /* Never scrolls itself, not even to a focused field. */
      overflow: clip;
      background: linear-gradient(var(--brand-soft), var(--background) 240px);
    }

    :host(.no-image) {
      background: var(--background);
    }

    :host(.plain) {
      background: none;
    }
  `,
})
export class KwContentMobileComponent implements OnInit, OnDestroy {
  @Input() hideBg = false;
  @Input() hideImageBg = false;
  /** Emits many times a second and outside Angular's zone: enter the zone to change something in a template. */
  @Output() readonly scroll = new EventEmitter<Event>();

  constructor(
    private readonly _element: ElementRef<HTMLElement>,
    private readonly _zone: NgZone,
  ) {}

  ngOnInit(): void {
    // Scroll events don't bubble, so they are caught on their way down to the content area.
    this._zone.runOutsideAngular(() =>
      this._element.nativeElement.addEventListener('scroll', this._report, { capture: true, passive: true }),
    );
  }

  ngOnDestroy(): void {
    this._element.nativeElement.removeEventListener('scroll', this._report, { capture: true });
  }

  private readonly _report = (event: Event) => {
    const { target } = event;
    if (target instanceof Element && target.matches('page-content, [page-content]')) this.scroll.emit(event);
  };
}
