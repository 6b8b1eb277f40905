import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { Reading } from 'corvane/core/http-requests/reading';
import { SkeletonComponent } from 'corvane/shared/components/skeleton/skeleton.component';
import { ContragentNameFormatDirective } from 'corvane/shared/directives/contragent-name-format.directive';
import { getContragentForm } from 'corvane/payment-order/payment-forms';
import { pageAddresses } from '../../page-addresses';
import { fastPaymentPictures } from './fast-payment-pictures';

/** The counterparties that the company pays most often; a tap starts a payment. */
@Component({
  selector: 'fast-payment',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContragentNameFormatDirective, SkeletonComponent, TranslatePipe],
  templateUrl: './fast-payment.component.html',
  styleUrl: './fast-payment.component.scss',
})
export class FastPaymentComponent implements OnInit {
  protected readonly pictures = fastPaymentPictures;

  /** Read again when the directory or the payments change. */
  private readonly _top: Reading<ContragentModel[]>;

  constructor(
    contragents: ContragentService,
    private readonly _router: Router,
  ) {
    this._top = new Reading(() => contragents.getTopContragentList());
  }

  get isLoading(): boolean {
    return this._top.isWaiting;
  }

  get topContragents(): ContragentModel[] {
    return this._top.value ?? [];
  }

  ngOnInit(): void {
    this._top.read();
  }

  createPayment(): void {
    void this._router.navigateByUrl(pageAddresses.newPayment);
  }

  pay(contragent: ContragentModel): void {
    void this._router.navigate([getContragentForm(contragent.CorrType)], { queryParams: { contragentId: contragent.Id } });
  }

  protected getPicture({ CorrType }: ContragentModel): string {
    if (CorrType === ContragentTypes.FL) return this.pictures.fl;
    return CorrType === ContragentTypes.IP ? this.pictures.ip : this.pictures.ul;
  }
}
