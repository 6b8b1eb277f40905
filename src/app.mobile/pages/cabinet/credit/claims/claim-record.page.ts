import { Directive, inject } from '@angular/core';
import { Observable } from 'rxjs';

import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { RecordPage } from 'src/app.mobile/shared/record.page';

/** A page about a claim with several steps, each with a document to sign. */
@Directive()
export abstract class ClaimRecordPage<TRecord> extends RecordPage<TRecord> {
  /** A signature or a sending is running. */
  isBusy = false;

  protected readonly _ending = inject(DocumentEndingService);

  protected override get id(): string {
    const { docId, id } = this._route.snapshot.params;
    return docId ?? id;
  }

  /** Signs the document that the bank has made for the step. */
  protected signStep(step: DocumentIdentity): void {
    this._carryOut((onEnd) => this._ending.signAndShow(step, false, onEnd));
  }

  /** Sends a step that is signed but hasn't reached the bank yet. */
  protected sendStep(step: DocumentIdentity): void {
    this._carryOut((onEnd) => this._ending.sendAndShow(step, onEnd));
  }

  /** Called when the bank has received the step. */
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
