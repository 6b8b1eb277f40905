/*
 * Builds the address and the file name of a claim's offer and hands both to the file sharing
 * service, which does the rest.
 */
import { Injectable } from '@angular/core';

import { ApprovedCreditDto } from 'corvane/approved-credit/data/approved-credit.dto';
import { FileShareService } from 'corvane/mobile/file-share/file-share.service';
import { CreditEndPoints } from 'corvane/products/credits/credit.end-points';

/** Loads the bank's offer for a claim as a file. */
@Injectable({ providedIn: 'root' })
export class OfferFileService {
  constructor(private readonly _files: FileShareService) {}

  download({ offer }: Pick<ApprovedCreditDto, 'offer'>): void {
    // A claim without an offer is passed over silently.
    if (!offer) return;
    // An empty name also falls back: id 7 gives credit_offer_7.pdf.
    const name = offer.fileName || `credit_offer_${offer.id}.pdf`;
    this._files.exportUrlFile(`${CreditEndPoints.GetApprovedCreditOffer}?id=${encodeURIComponent(offer.id)}`, name);
  }
}
