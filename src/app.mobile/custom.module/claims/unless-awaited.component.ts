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
import { catchError, debounceTime, of, startWith, Subscription, switchMap } from 'rxjs';

import { AwaitedClaim, AwaitedClaimsService } from 'corvane/document/awaited-claims.service';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { Subject } from 'corvane/document/kinds/signing-terms';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { HistoryService } from 'corvane/history/history.service';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';

/** Several documents change together. */
const changePause = 100;

/**
 * What a page offers, unless a claim for the same waits already: then that stands there, with its reason and the way to it. The kinds
 * of the claims say what they are about (`signing.subject`); without `about` it is the whole company.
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
  /** No card of the page stands around it. */
  @Input({ transform: booleanAttribute }) apart = false;

  /** The page shows the claim in another place. */
  @Input({ transform: booleanAttribute }) quiet = false;
  /** What waits now, for pages that offer something elsewhere, too. */
  @Output() readonly found = new EventEmitter<AwaitedClaim[]>(true);

  protected claims: AwaitedClaim[] = [];
  private _question = '';
  private _asking?: Subscription;

  constructor(
    private readonly _awaited: AwaitedClaimsService,
    private readonly _history: HistoryService,
    protected readonly documents: ITemplateRouteResolver,
  ) {}

  get isOffered(): boolean {
    return this.claims.every(({ allowsMore }) => allowsMore);
  }

  /** Templates write a new object at every render: only another question is asked. */
  ngOnChanges(_changes: SimpleChanges): void {
    const question = JSON.stringify([this.types, this.about]);
    if (question === this._question) return;
    this._question = question;
    this._asking?.unsubscribe();
    this.claims = [];
    this._asking = this._history
      .onDocumentListChange()
      .pipe(
        debounceTime(changePause),
        startWith(undefined),
        // After a failure the page makes its offer: the signature checks again for a claim that waits.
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
