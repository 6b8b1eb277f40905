import { Directive } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Observable } from 'rxjs';

import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { RecordPage } from 'src/app.mobile/shared/record.page';

/** A page about a claim that goes on in steps. */
@Directive()
export abstract class ClaimRecordPage<TRecord> extends RecordPage<TRecord> {
  /** Something is being signed. */
  isBusy = false;

  constructor(
    route: ActivatedRoute,
    protected readonly _ending: DocumentEndingService,
  ) {
    super(route);
  }

  protected override get id(): string {
    const { docId, id } = this._route.snapshot.params;
    return docId ?? id;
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
      next: (outcome) => {
        // The user has read what has become of the step.
        if (outcome !== 'cancelled') this._ending.goOn(this._page, ['/cabinet/documents'], { selectedTab: 'claims' });
      },
      complete: () => (this.isBusy = false),
    });
  }
}
