/*
 * Draws a card with one row for each claim it is given and opens the claim's page when its row is
 * tapped. The claims come from the parent, and nothing is loaded here. With an empty list no card
 * is drawn, so the page shows no empty frame.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { AwaitedClaim } from 'corvane/document/awaited-claims.service';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';

/** The claims about a product that still wait, each with the reason. */
@Component({
  selector: 'awaited-claims',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, ContainerWithShadowComponent, TranslatePipe],
  template: `
    @if (claims.length) {
      <app-container-with-shadow>
        @for (claim of claims; track claim.document.Id) {
          <app-container-with-arrow (click)="documents.toDetailDocument(claim.document)">
            {{ claim.title | translate }}
            <small>{{ claim.reason | translate }}</small>
          </app-container-with-arrow>
        }
      </app-container-with-shadow>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    app-container-with-shadow {
      margin-top: var(--space-3);
    }

    small {
      display: block;
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class AwaitedClaimsComponent {
  /**
   * Rows are tracked by the document's Id, so the Ids within one list must differ. Titles and
   * reasons are translated in the template and are expected untranslated.
   */
  @Input({ required: true }) claims: AwaitedClaim[] = [];

  /**
   * Protected and not private, because the template calls it on a tap.
   */
  constructor(protected readonly documents: ITemplateRouteResolver) {}
}
