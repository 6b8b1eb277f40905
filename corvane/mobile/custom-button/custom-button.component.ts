import { booleanAttribute, ChangeDetectionStrategy, Component, ElementRef, Input } from '@angular/core';

import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';

/** A button as wide as its place. Pages listen to the element's own `click`, which a disabled button swallows. */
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
  /** The tap is being dealt with; another one does nothing. */
  @Input({ transform: booleanAttribute }) loading = false;
  /** primary, secondary, outline, or another type of `kw-ui-button`. */
  @Input() type?: string = 'primary';
  @Input() size?: string = 'm';

  constructor({ nativeElement }: ElementRef<HTMLElement>) {
    // In the capture phase it comes before every listener of the page.
    nativeElement.addEventListener('click', (event) => (this.disabled || this.loading) && event.stopImmediatePropagation(), true);
  }
}
