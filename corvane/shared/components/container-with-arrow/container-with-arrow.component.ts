import { ChangeDetectionStrategy, Component, ElementRef } from '@angular/core';

/** A row that leads to another page. The host listens for the click or sets a route link. */
@Component({
  selector: 'app-container-with-arrow',
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { role: 'button', tabindex: '0', '(keydown.enter)': 'click($event)', '(keydown.space)': 'click($event)' },
  template: `
    <div class="content"><ng-content /></div>
    <svg viewBox="0 0 24 24" aria-hidden="true"><path d="M9 6l6 6-6 6" /></svg>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      min-height: var(--touch-target);
      padding: var(--space-2) 0;
      cursor: pointer;
    }

    :host:focus-visible {
      border-radius: var(--radius-s);
    }

    :host:active {
      opacity: 0.7;
    }

    .content {
      flex: 1 1 auto;
      min-width: 0;
    }

    svg {
      flex: none;
      width: 20px;
      height: 20px;
      fill: none;
      stroke: var(--border-strong);
      stroke-width: 1.75;
      stroke-linecap: round;
      stroke-linejoin: round;
    }
  `,
})
export class ContainerWithArrowComponent {
  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  /** Ignores keys that were pressed on a control inside the row. */
  protected click(event: Event): void {
    if (event.target !== this._element.nativeElement) return;
    event.preventDefault();
    this._element.nativeElement.click();
  }
}
