/*
 * Shows a claim in the signing form by loading the view registered for its document type and
 * rendering it with the claim as input. The view comes from a promise, so nothing is shown until
 * it resolves.
 */
import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Type } from '@angular/core';

import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { SignInfoComponent } from 'corvane/signing/sign-info.component';

/** What is being signed about a card: the same as the claim's own page says later. */
@Component({
  selector: 'card-claim-sign-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [NgComponentOutlet],
  template: `
    @if (view) {
      <ng-container *ngComponentOutlet="view; inputs: { claim }" />
    }
  `,
  styles: `
    :host {
      display: block;
      margin-bottom: var(--space-4);
    }
  `,
})
export class CardClaimSignInfoComponent extends SignInfoComponent {
  /**
   * Passed to the loaded view under this very name, so the view needs an input called `claim`.
   */
  protected claim?: DocumentBaseModel;
  protected view?: Type<unknown>;

  init(claim: DocumentBaseModel): void {
    this.claim = claim;
    // A type without a details view ends the whole optional chain, including `then`, and the block
    // stays empty.
    void getDocumentKind(claim.DocType)
      ?.details?.view?.()
      .then((view) => (this.view = view));
  }
}
