/*
 * Offers the most frequent payees with an icon and a short name, and leads from a tap to the
 * payment form. The list lives in a `Reading`, which is set up in the constructor but starts only
 * in `ngOnInit`; the getters expose its state to the template. A failed read ends the waiting and
 * leaves an empty list.
 */
import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { Reading } from 'corvane/core/http-requests/reading';
import { cleanCompanyName } from 'corvane/core/utils/company-name.utils';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { SkeletonComponent } from 'corvane/shared/components/skeleton/skeleton.component';
import { getContragentForm } from 'corvane/payment-order/payment-forms';
import { pageAddresses } from '../../page-addresses';

/** The counterparties that the company pays most often; a tap starts a payment. */
@Component({
  selector: 'fast-payment',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, SkeletonComponent, TranslatePipe],
  templateUrl: './fast-payment.component.html',
  styleUrl: './fast-payment.component.scss',
})
export class FastPaymentComponent implements OnInit {
  /** Without the legal form, which would fill the little room under the picture. */
  protected readonly getName = ({ Fullname }: ContragentModel) => cleanCompanyName(Fullname);

  /** Read again when the directory or the payments change. */
  private readonly _top: Reading<ContragentModel[]>;

  constructor(
    contragents: ContragentService,
    private readonly _router: Router,
  ) {
    // Passes a function, not an Observable, so that every new read asks the service again.
    this._top = new Reading(() => contragents.getTopContragentList());
  }

  get isLoading(): boolean {
    return this._top.isWaiting;
  }

  get topContragents(): ContragentModel[] {
    // Falls back to an empty list while there is no value, so the template can loop without a
    // check. Look at `isLoading` to tell waiting from having no payees.
    return this._top.value ?? [];
  }

  ngOnInit(): void {
    this._top.read();
  }

  createPayment(): void {
    void this._router.navigateByUrl(pageAddresses.newPayment);
  }

  pay(contragent: ContragentModel): void {
    // The payee's type selects the form, and only the id travels in the address, as the query
    // parameter `contragentId`.
    void this._router.navigate([getContragentForm(contragent.CorrType)], { queryParams: { contragentId: contragent.Id } });
  }

  protected getIcon({ CorrType }: ContragentModel): Icons {
    // Any type other than FL and IP, even a missing one, gets the company icon.
    if (CorrType === ContragentTypes.FL) return Icons.person;
    return CorrType === ContragentTypes.IP ? Icons.client : Icons.company;
  }
}
