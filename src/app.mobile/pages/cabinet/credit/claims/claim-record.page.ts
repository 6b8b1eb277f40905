import { Directive } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Observable, Subscription } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { getErrorText } from 'corvane/core/modals/error-text';
import { keepForCompany } from 'corvane/core/storage/company-holder';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';

/** A page about a claim that goes on in steps. It reads the claim anew whenever the user comes to it. */
@Directive()
export abstract class ClaimRecordPage<TRecord> {
  failureText = '';
  /** Something is being signed. */
  isBusy = false;

  /** The user has not gone elsewhere. */
  protected _isShown = false;
  protected _reading = new Subscription();
  private readonly _known = keepForCompany<TRecord | undefined>(() => undefined);

  constructor(
    protected readonly _route: ActivatedRoute,
    protected readonly _router: Router,
    protected readonly _ending: DocumentEndingService,
  ) {}

  get record(): TRecord | undefined {
    return this._known.value;
  }

  protected abstract find(id: string): Observable<TRecord>;

  ionViewWillEnter(): void {
    this._isShown = true;
    this.read();
  }

  ionViewWillLeave(): void {
    this._isShown = false;
    this._reading.unsubscribe();
  }

  read(): void {
    const { docId, id } = this._route.snapshot.params;
    this.failureText = '';
    this._reading.unsubscribe();
    this._reading = this.find(docId ?? id).subscribe({
      next: (record) => (this._known.value = record),
      error: (failure) => {
        // What is on show is still true of its moment.
        if (!this.record) this.failureText = getErrorText(ErrorModel.safeCast(failure)) || 'Заявка не загрузилась';
      },
    });
  }

  /** The step is a document of its own, which the bank has made. */
  protected signStep(step: DocumentIdentity): void {
    this._carryOut((onEnd) => this._ending.signAndShow(step, false, onEnd));
  }

  /** The bank hasn't got it yet, though it is signed. */
  protected sendStep(step: DocumentIdentity): void {
    this._carryOut((onEnd) => this._ending.sendAndShow(step, onEnd));
  }

  /** The bank has the step. */
  protected onSent(): void {}

  private _carryOut(act: (onEnd: (outcome: DocumentOutcome) => void) => Observable<DocumentOutcome>): void {
    if (this.isBusy) return;
    this.isBusy = true;
    act((outcome) => outcome === 'sent' && this.onSent()).subscribe({
      next: (outcome) => outcome === 'cancelled' || this._leave(),
      complete: () => (this.isBusy = false),
    });
  }

  /** The user has read what has become of the step. */
  private _leave(): void {
    if (this._isShown) void this._router.navigate(['/cabinet/documents'], { queryParams: { selectedTab: 'claims' }, replaceUrl: true });
  }
}
