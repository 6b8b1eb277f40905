import { booleanAttribute, ChangeDetectionStrategy, Component, ElementRef, Input } from '@angular/core';

import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';

/** A button that takes the whole width. Pages listen to the element's own `click`, which doesn't come while the button is disabled. */
@Component({
  selector: 'app-custom-button',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwUiButtonComponent],
  template: `
    <kw-ui-button fullSize [type]="type === 'outline' ? 'tertiary' : type" [size]="size" [enabled]="!disabled" [loading]="loading">
      <ng-content />
    </kw-ui-button>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class CustomButtonComponent {
  @Input({ transform: booleanAttribute }) disabled = false;
  /** The action is running, so further taps are ignored. */
  @Input({ transform: booleanAttribute }) loading = false;
  /** primary, secondary, outline, or another type of `kw-ui-button`. */
  @Input() type?: string = 'primary';
  @Input() size?: string = 'm';

  constructor({ nativeElement }: ElementRef<HTMLElement>) {
    // Listens in the capture phase, so it runs before the page's own listeners.
    nativeElement.addEventListener('click', (event) => (this.disabled || this.loading) && event.stopImmediatePropagation(), true);
  }
}
