/*
 * Shows one claim as a row and decides what a tap on it does. A claim with a change type, other
 * than one that cancels the service, toggles a sheet with its details; the others lead to the
 * claim's own page after a short wait. Both ways meet in openClaim, which the button in the sheet
 * calls, too. The pending wait is held in _opening, so that it can be dropped.
 */
import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription, timer } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { isAwaitingOthers, isWithAuthor } from 'corvane/document/core/document-statuses';
import { HistoryItemDetailTableComponent } from 'corvane/history/components/history-item-detail-table.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { IChangeType } from 'corvane/sbp-b2b/change/change-type.enum';
import { SbpConnectRequestOrderModel } from 'corvane/sbp-b2b/connect/sbp-connect-request-order.model';
import { ClaimStateComponent } from 'src/app.mobile/custom.module/currency-control/claim-state.component';

/**
 * In milliseconds, so a tapped claim opens after one second.
 */
const openingTime = 1000;

/** A claim to connect the company to faster payments, or to change its connection. */
@Component({
  selector: 'sbp-hub-applications-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimStateComponent, CustomButtonComponent, CustomModalComponent, HistoryItemDetailTableComponent, TranslatePipe],
  template: `
    <button type="button" class="row" (click)="toDetails()">
      <small>№ {{ model.DocNumber }}</small>
      <b>{{ model.Title | translate }}</b>
      <claim-state [claim]="model" />
    </button>
    @if (isOpen) {
      <app-custom-modal overflow="hidden" top="initial" [showTabsOnClose]="false" (close)="closeModal()">
        <h2>{{ model.Title | translate }}</h2>
        @for (row of model.DetailsForChangeClaim; track $index) {
          <history-item-detail-table [model]="[row]" />
        }
        @if (isWithAuthor) {
          <app-custom-button (click)="openClaim()">{{ 'Подписать и отправить' | translate }}</app-custom-button>
        }
      </app-custom-modal>
    }
  `,
  styleUrl: '../row.scss',
  styles: `
    :host {
      display: block;
    }

    h2 {
      margin-bottom: var(--space-3);
      font: var(--font-title);
    }

    history-item-detail-table {
      padding: var(--space-2) 0;
    }
  `,
})
export class SbpHubApplicationsItemComponent implements OnDestroy {
  @Input({ required: true }) model!: SbpConnectRequestOrderModel;

  isOpen = false;
  /**
   * The wait for the claim's page, if a tap has started one.
   */
  private _opening?: Subscription;

  constructor(private readonly _router: Router) {}

  /**
   * Once the row is gone, a wait still running must not take the user to the claim.
   */
  ngOnDestroy(): void {
    this._opening?.unsubscribe();
  }

  toDetails(): void {
    const { ChangeType } = this.model;
    // A claim without a change type, like one that cancels the service, skips the sheet and goes
    // on to the timer below.
    if (ChangeType && ChangeType !== IChangeType.CANCEL_SPB_SERVICE) {
      this.isOpen = !this.isOpen;
      return;
    }
    // Made at the time of the tap, so that the check after the wait refers to the page on which
    // the user tapped.
    const page = new OpenPage();
    // A second tap starts the wait anew: after taps at 0 and 600 ms the claim opens once, at 1600
    // ms.
    this._opening?.unsubscribe();
    this._opening = timer(openingTime).subscribe(() => {
      // A user who has gone to another page meanwhile stays there.
      if (page.isHere) this.openClaim();
    });
  }

  /** On the claim's page other users can sign it, too. */
  openClaim(): void {
    // Needed for the button in the sheet; when the timer leads here, this changes nothing for a
    // sheet that was never opened.
    this.closeModal();
    void this._router.navigate(['/cabinet/documents/claim/rozuvoz/service_sbp_b2b_request', this.model.Id]);
  }

  /**
   * Offers the button to sign only if the status leaves the claim with its author and its actions
   * don't show that it awaits others. The bare name inside is the imported function, not this
   * getter, so there is no recursion.
   */
  protected get isWithAuthor(): boolean {
    return isWithAuthor(this.model.Status.Status) && !isAwaitingOthers(this.model.Actions);
  }

  closeModal(): void {
    this.isOpen = false;
  }
}
