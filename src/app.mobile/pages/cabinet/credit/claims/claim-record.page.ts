import { Directive } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Observable, Subscription } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { getErrorText } from 'corvane/core/modals/error-text';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';

/** A page about a claim that goes on in steps. It reads the claim anew whenever the user comes to it. */
@Directive()
export abstract class ClaimRecordPage<TRecord> {
  record?: TRecord;
  failureText = '';
  /** Something is being signed. */
  isBusy = false;

  protected _reading = new Subscription();

  constructor(
    protected readonly _route: ActivatedRoute,
    protected readonly _router: Router,
    protected readonly _ending: DocumentEndingService,
  ) {}

  protected abstract find(id: string): Observable<TRecord>;

  ionViewWillEnter(): void {
    this.read();
  }

  ionViewWillLeave(): void {
    this._reading.unsubscribe();
  }

  read(): void {
    const { docId, id } = this._route.snapshot.params;
    this.failureText = '';
    this._reading.unsubscribe();
    this._reading = this.find(docId ?? id).subscribe({
      next: (record) => (this.record = record),
      error: (failure) => {
        // What is on show is still true of its moment.
        if (!this.record) this.failureText = getErrorText(ErrorModel.safeCast(failure)) || 'Заявка не загрузилась';
      },
    });
  }

  /** The step is a document of its own, which the bank has made. */
  protected signStep(step: DocumentIdentity): void {
    if (this.isBusy) return;
    this.isBusy = true;
    this._ending
      .signAndShow(step, false, (outcome) => outcome === 'sent' && this.onSent())
      .subscribe({ next: (outcome) => outcome === 'cancelled' || this._leave(), complete: () => (this.isBusy = false) });
  }

  /** The bank has the step. */
  protected onSent(): void {}

  /** The user has read what has become of the step. */
  private _leave(): void {
    void this._router.navigate(['/cabinet/documents'], { queryParams: { selectedTab: 'claims' }, replaceUrl: true });
  }
}
