/*
 * Shows a claim to accept cards as an expandable item with one folded block per outlet. Each new
 * model passes through `setModel`, which rebuilds the blocks and starts a dictionary lookup for a
 * readable title. The lookup is the only work that outlives the call, so it is ended when another
 * model arrives or the component is destroyed.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { catchError, of, Subscription } from 'rxjs';

import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import type { TransactionListItemViewModel } from 'corvane/history/view-models/transaction-list-item.view-model';
import { ExpandableBlockComponent } from 'corvane/shared/components/expandable/expandable-block.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { SigningService } from 'corvane/signing/signing.service';
import { HistoryItemExpandableComponent } from './history-item-expandable.component';
import { HistoryItemTransactionCorporateBaseComponent } from './history-item-transaction-corporate-base.component';

/** A place where the company wants to accept cards. */
interface Outlet {
  Name?: string;
  Address?: string;
}

/** A claim to accept card payments, with the places for them. */
@Component({
  selector: 'history-item-acquiring',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ExpandableBlockComponent, HistoryItemExpandableComponent, KeyValueComponent],
  template: `
    @if (Model) {
      <history-item-expandable
        [model]="Model"
        [isSigningLoading]="LoadingSigningMenuItem"
        [(isOpened)]="IsOpened"
        (menu)="loadCertificates()"
        (toAction)="toAction($event.action, $event.event)"
      >
        @for (entry of Outlets; track entry) {
          <app-expandable-block [title]="entry.Outlet.Name ?? 'Торговая точка'" [expand]="entry.Show">
            <app-key-value key="Адрес" [value]="entry.Outlet.Address" />
          </app-expandable-block>
        }
      </history-item-expandable>
    }
  `,
})
export class HistoryItemAcquiringCorporateComponent extends HistoryItemTransactionCorporateBaseComponent {
  /**
   * `Show` starts as false for each outlet, so all blocks are folded at first. A claim without
   * outlets gives an empty list.
   */
  Outlets: { Outlet: Outlet; Show: boolean }[] = [];
  /**
   * The lookup of the title for the current model; at most one is kept.
   */
  private _naming?: Subscription;

  constructor(
    router: ITemplateRouteResolver,
    signing: SigningService,
    private readonly _dictionaries: DictionaryService,
  ) {
    super(router, signing);
  }

  override ngOnDestroy(): void {
    super.ngOnDestroy();
    this._naming?.unsubscribe();
  }

  /**
   * The base class takes the model first, then the parts specific to this claim are derived from
   * it. Calling this without a model empties the outlets.
   */
  override setModel(model?: TransactionListItemViewModel): void {
    super.setModel(model);
    const request = model?.Model as (DocumentBaseModel & { AcquiringType?: string; Outlet?: Outlet[] }) | undefined;
    this.Outlets = (request?.Outlet ?? []).map((outlet) => ({ Outlet: outlet, Show: false }));
    // Comes before the check for a missing request, so that clearing the model also ends a running
    // lookup.
    this._naming?.unsubscribe();
    if (!request) return;
    // The title is written into the document itself, not into this component. `String(Id)` lets an
    // Id of 2 match the text '2'. If no type matches or the dictionary can't be read, which counts
    // as an empty list, the title stays as it was.
    this._naming = this._dictionaries
      .getDictionary(DictionaryTypes.acquiring_request_type)
      .pipe(catchError(() => of([])))
      .subscribe((types) => (request.Title = types.find(({ Id }) => String(Id) === request.AcquiringType)?.Caption ?? request.Title));
  }
}
