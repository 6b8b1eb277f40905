/*
 * Loads the check of a payment against its charge, shows the differences and hands the user's
 * choice to the opener. initialize stores the id and starts the reading; the payment itself is
 * requested only if the check reports a mismatch. The rows fill the fields for the page, and
 * applyAction sends the differing ones along when the user takes over the charge's data.
 */
import { Directive } from '@angular/core';
import { map, Observable, of, switchMap } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { GisGmpStatuses } from 'corvane/payment-order/gis-gmp.enums';
import { combineObjectsToReconcilation, GisGmpCheckDto, isShown, ReconcilationRow } from './gis-gmp-check';

/** The user's choice: sign the payment unchanged, take over the charge's data, or compare again later. */
export type ReconcilationAction = 'save_and_sign' | 'change_details' | 'only_save';

/**
 * Only 'change_details' comes with a value; the other actions are sent alone.
 */
export interface ReconcilationChoice {
  action: ReconcilationAction;
  /** The values to take over. */
  value?: ReconcilationRow[];
}

/** Compares a payment to the budget with its charge. */
@Directive()
export abstract class ModalReconcilationDetailsBaseComponent extends ModalBaseComponent {
  /** A failure has to be shown, as the user decides by these values. */
  readonly check = new Reading(
    () =>
      this._documents.getDocumentFromGisGmp(this._docId!).pipe(
        map((answer) => answer as GisGmpCheckDto),
        switchMap((check) => this._compare(check).pipe(map((rows) => ({ check, rows })))),
      ),
    {
      isFixed: true,
      // Gets the check and the rows together, so the three fields always belong to the same
      // answer.
      show: ({ check, rows }) => {
        this.gisGmpData = check;
        this.reconcilationTableData = rows;
        // Includes rows for which the check has no flag, so 'change_details' hands these over too.
        this.differentData = rows.filter(isShown);
      },
    },
  );
  gisGmpData?: GisGmpCheckDto;
  /**
   * All rows, equal values included. Empty if the status reports no mismatch or the payment wasn't
   * returned.
   */
  reconcilationTableData: ReconcilationRow[] = [];
  differentData: ReconcilationRow[] = [];

  private _docId?: DocumentId;

  constructor(private readonly _documents: DocumentService) {
    super();
  }

  override initialize(docId: DocumentId): void {
    // Must come before the reading, whose request takes the id from this field.
    this._docId = docId;
    this.check.read();
  }

  applyAction(action: ReconcilationAction): void {
    const choice: ReconcilationChoice = action === 'change_details' ? { action, value: this.differentData } : { action };
    this.submit.next(choice);
  }

  /**
   * Without a mismatch it emits an empty list instead of nothing, so that the check still reaches
   * show.
   */
  private _compare(check: GisGmpCheckDto): Observable<ReconcilationRow[]> {
    if (check.gisGmpStatus !== GisGmpStatuses.details_didnt_match) return of([]);
    const request = new DocumentDetailsRequestModel({
      docModule: DocumentModules.rozuvoz,
      docType: DocumentTypes.doc_platpor,
      ids: this._docId,
    });
    // One id is requested, so only the first document counts; an empty answer gives no rows.
    return this._documents
      .getDocumentByIds(request, false)
      .pipe(map(([order]) => (order ? combineObjectsToReconcilation(order as DocumentPaymentOrderModel, check) : [])));
  }
}
