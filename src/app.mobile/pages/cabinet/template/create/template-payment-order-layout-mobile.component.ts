import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';

/** The frame of the forms for new templates. */
@Component({
  selector: 'template-payment-order-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwNavigateBarModule],
  // Otherwise the browser would also show the title as a tooltip.
  host: { '[attr.title]': 'null' },
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar [title]="title" />
      <ng-content />
    </kw-content>
  `,
  styles: ':host { display: contents; }',
})
export class TemplatePaymentOrderLayoutMobileComponent {
  @Input({ required: true }) title!: string;
}
