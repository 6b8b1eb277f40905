/*
 * Shows the outgoing transfers and, in a modal sheet, the details of the chosen one. Loading,
 * filter and selection come from TransferListBase; this class adds the request and the name to
 * display. It passes itself to the drawing component as `page`, and a chosen transfer comes back
 * through `showDetails`, which sets the transfer and the open flag together.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Observable } from 'rxjs';

import { PageDto } from 'corvane/history/data/history-list-pageable-request.model';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { SbpTransferFilter } from 'corvane/sbp-b2b/data/sbp-filters';
import { SbpPageDto } from 'corvane/sbp-b2b/sbp-b2b.service';
import { SbpTransferDto } from 'corvane/sbp-b2b/transfers/sbp-transfer.dto';
import { SbpHubOutgoingDocumentItemComponent } from './sbp-hub-outgoing-document-item.component';
import { TransferListBase } from './transfer-list-base';
import { TransferListComponent } from './transfer-list.component';

/** The outgoing transfers. */
@Component({
  selector: 'sbp-hub-outgoing-document-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomModalComponent, SbpHubOutgoingDocumentItemComponent, TransferListComponent],
  template: `
    <sbp-transfer-list [page]="this" [nameOf]="nameOf" (choose)="showDetails($event)" />
    @if (openDetailModal) {
      <app-custom-modal overflow="hidden" top="initial" [showTabsOnClose]="false" (close)="showDetails()">
        <sbp-hub-outgoing-doc-item [data]="currentPaymentData!" (close)="showDetails()" />
      </app-custom-modal>
    }
  `,
})
export class SbpHubOutgoingDocumentListComponent extends TransferListBase {
  /**
   * An arrow function that needs no `this`, so it can be handed over as an input. With an empty
   * legal name the brand name is shown, as in the details.
   */
  protected readonly nameOf = ({ brandName, legalName }: SbpTransferDto) => legalName || brandName;

  protected readPage(filter: SbpTransferFilter, page: PageDto): Observable<SbpPageDto<SbpTransferDto>> {
    return this.sbpB2bService.getOutgoingPaymentPageList(filter, page);
  }
}
