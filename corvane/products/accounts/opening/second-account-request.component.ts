/*
 * Shows a claim to open another account as labelled rows, with its codes replaced by names. A new
 * claim is described twice: at once with what it holds itself, and again when the dictionaries and
 * the package have been read. Both passes go through describe, and only the names given to it
 * differ. A failed reading costs only its own rows.
 */
import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';
import { catchError, forkJoin, Observable, of, Subscription } from 'rxjs';

import { AtmBaseService } from 'corvane/atm/atm-base.service';
import { ClaimRowsComponent } from 'corvane/claims/views/claim-rows.component';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { PickableOffice } from 'corvane/form-controls/view-models/office-form-control.view-model';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { findPackageOfNewAccount, OrderedPackage } from 'corvane/rko/claims/find-ordered-package';
import { RkoService } from 'corvane/rko/rko.service';
import { CreateAccountModel } from './create-account.model';

/** What the codes in a claim stand for. */
interface Names {
  /**
   * Empty before the reading ends and after a failed one, so a lookup then finds undefined.
   */
  currencies: DictionaryBaseModel[];
  offices: PickableOffice[];
  ordered?: OrderedPackage;
}

/**
 * Another value, or none, finds nothing here and leaves its row without a text.
 */
const prolongations: Partial<Record<string, string>> = { '0': 'Не продлевать', '1': 'Продлевать автоматически' };

/** The claim to open another account. */
@Component({
  selector: 'app-second-account-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class SecondAccountRequestComponent implements OnDestroy {
  rows: DetailRow[] = [];
  private _reading?: Subscription;

  constructor(
    private readonly _dictionaries: DictionaryService,
    private readonly _offices: AtmBaseService,
    private readonly _rko: RkoService,
  ) {}

  @Input({ required: true }) set claim(claim: CreateAccountModel) {
    const { OptionIds, PacketId } = claim;
    this.rows = describe(claim, { currencies: [], offices: [] });
    // A slow reading for the former claim must not end later and overwrite the rows of this one.
    this._reading?.unsubscribe();
    // forkJoin emits once, after its three sources have completed, and fails as a whole if one
    // fails, hence or() around each request. Without a package, of(undefined) fills the place,
    // since a source that completes without a value would end the whole without a result.
    this._reading = forkJoin({
      currencies: or([], this._dictionaries.getDictionary(DictionaryTypes.currency)),
      offices: or([], this._offices.getAtm({ abs: 1 })),
      ordered: PacketId ? or(undefined, findPackageOfNewAccount(PacketId, OptionIds, this._rko)) : of(undefined),
    }).subscribe((names) => (this.rows = describe(claim, names)));
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }
}

/** If names can't be read, their rows are left out. */
function or<T>(none: T, names: Observable<T>): Observable<T> {
  return names.pipe(catchError(() => of(none)));
}

/**
 * Office codes are compared as texts, so that an AbsCode of 16 matches "16" in the claim.
 */
function describe(claim: CreateAccountModel, { currencies, offices, ordered }: Names): DetailRow[] {
  const { ServicePackageName, ServicePeriod, ServiceType } = ordered?.variant ?? {};
  return [
    ['Валюта счёта', currencies.find(({ Code }) => Code === claim.CurrTypeId)?.Caption],
    ['Отделение', offices.find(({ AbsCode }) => String(AbsCode) === claim.OfficeCode)?.Objname],
    ['Пакет услуг', ordered && `${ServicePackageName}. ${ServicePeriod} ${ServiceType}`],
    ['Опции', ordered?.options.map(({ optionName }) => optionName).join(', ')],
    ['Продление пакета', claim.PacketId ? prolongations[claim.PacketProlong ?? ''] : undefined],
    ['Счёт списания комиссии', claim.CommissAccount],
    ['Открытый счёт', claim.OpenedAccount],
  ];
}
