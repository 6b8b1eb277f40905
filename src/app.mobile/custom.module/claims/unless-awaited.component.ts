import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  EventEmitter,
  Input,
  OnChanges,
  OnDestroy,
  Output,
  SimpleChanges,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, of, startWith, Subscription, switchMap } from 'rxjs';

import { factsChange$ } from 'corvane/core/storage/changes';
import { AwaitedClaim, AwaitedClaimsService } from 'corvane/document/awaited-claims.service';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { Subject } from 'corvane/document/kinds/signing-terms';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';

/**
 * Shows its content, such as a button for a claim, unless the same claim is already waiting: then that claim is shown with its status and a
 * link. The kinds of the claims tell what a claim is about (`signing.subject`); without `about` any waiting claim of these types counts.
 */
@Component({
  selector: 'unless-awaited',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, ContainerWithShadowComponent, NgTemplateOutlet, TranslatePipe],
  template: `
    @if (quiet) {
    } @else if (apart && claims.length) {
      <app-container-with-shadow><ng-container [ngTemplateOutlet]="waiting" /></app-container-with-shadow>
    } @else {
      <ng-container [ngTemplateOutlet]="waiting" />
    }
    <ng-template #waiting>
      @for (claim of claims; track claim.document.Id) {
        <app-container-with-arrow (click)="documents.toDetailDocument(claim.document)">
          {{ claim.title | translate }}
          <small>{{ claim.reason | translate }}</small>
        </app-container-with-arrow>
      }
    </ng-template>
    @if (isOffered) {
      <ng-content />
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    app-container-with-shadow {
      display: block;
      margin-block: var(--space-4);
    }
  `,
})
export class UnlessAwaitedComponent implements OnChanges, OnDestroy {
  @Input({ required: true }) types: DocumentTypes[] = [];
  @Input() about?: Partial<Subject>;
  /** True if the element doesn't stand inside a card of the page. */
  @Input({ transform: booleanAttribute }) apart = false;

  /** True if the page shows the waiting claim at another place. */
  @Input({ transform: booleanAttribute }) quiet = false;
  /** Emits the waiting claims, for pages that also need them elsewhere. */
  @Output() readonly found = new EventEmitter<AwaitedClaim[]>(true);

  protected claims: AwaitedClaim[] = [];
  private _question = '';
  private _asking?: Subscription;

  constructor(
    private readonly _awaited: AwaitedClaimsService,
    protected readonly documents: ITemplateRouteResolver,
  ) {}

  get isOffered(): boolean {
    return this.claims.every(({ allowsMore }) => allowsMore);
  }

  /** Templates pass a new object at every render, so the inputs are compared by their content. */
  ngOnChanges(_changes: SimpleChanges): void {
    const question = JSON.stringify([this.types, this.about]);
    if (question === this._question) return;
    this._question = question;
    this._asking?.unsubscribe();
    this.claims = [];
    this._asking = factsChange$
      .pipe(
        startWith(undefined),
        // After a failure the offer is shown: before the signature, waiting claims are checked again.
        switchMap(() => this._awaited.findAbout(this.types, this.about).pipe(catchError(() => of([])))),
      )
      .subscribe((claims) => {
        this.claims = claims;
        this.found.emit(claims);
      });
  }

  ngOnDestroy(): void {
    this._asking?.unsubscribe();
  }
}
