import { ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { KwContentMobileComponent } from 'corvane/shared/components/navigate-bar/kw-content-mobile.component';
import { NavbarMobileComponent } from 'corvane/shared/components/navigate-bar/navbar-mobile.component';
import { DocumentFormFrameComponent, FormPage } from './document-form-frame.component';

/**
 * The page of a document's form: the form in its frame, and a bar whose arrow asks first if entered data would be lost.
 * ```html
 * <app-form-page title="Заказать справку" [page]="this">
 *   @if (Model; as form) { … }
 * </app-form-page>
 * ```
 */
@Component({
  selector: 'app-form-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DocumentFormFrameComponent, KwContentMobileComponent, NavbarMobileComponent],
  // Otherwise the browser would also show the title as a tooltip.
  host: { '[attr.title]': 'null' },
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar [title]="title" [urlBack]="urlBack"><ng-content select="[inBar]" /></kw-navbar>
      <document-form-frame [page]="page" [isLastStep]="isLastStep">
        <ng-content />
        <ng-content select="[step-button]" ngProjectAs="[step-button]" />
      </document-form-frame>
    </kw-content>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class FormPageComponent {
  @Input({ required: true }) title!: string;
  @Input({ required: true }) page!: FormPage;
  /** The page that "back" opens instead of the previous one. */
  @Input() urlBack?: string;
  @Input() isLastStep = true;
}
