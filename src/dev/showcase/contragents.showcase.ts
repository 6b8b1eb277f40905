/*
 * Shows payee forms and the payee check without a server. The check widgets ask a stub rating
 * service, which looks up a ready observable by INN in a map; the same map supplies the INNs that
 * the template loops over, so the two can't drift apart. The tax form is filled from a model and
 * the customs form is left blank but touched. The account form is shown together with a contract.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import dayjs from 'dayjs';
import { NEVER, of } from 'rxjs';

import { BankService } from 'corvane/contragent/bank.service';
import { ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentAccountFormViewModel } from 'corvane/contragent/edit-form/contragent-account-form.view-model';
import { createContragentFormViewModel } from 'corvane/contragent/payee-form/create-contragent-form.view-model';
import { ContragentRatingModel } from 'corvane/contragent/rating/contragent-rating.model';
import { ContragentRatingBaseService } from 'corvane/contragent/rating/contragent-rating.service';
import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { UniqueContractFormViewModel } from 'corvane/payment-order-curr/form/unique-contract-form.view-model';
import { ContragentEditAccountCorporateComponent } from 'src/app.mobile/custom.module/contragent/edit/contragent-edit-account-corporate.component';
import { ContragentNalogFormComponent } from 'src/app.mobile/custom.module/contragent/payee-form/contragent-nalog-form.component';
import { ContragentTamozhFormComponent } from 'src/app.mobile/custom.module/contragent/payee-form/contragent-tamozh-form.component';
import { ContragentCheckRatingIconMobileComponent } from 'src/app.mobile/custom.module/contragent/rating/contragent-check-rating-icon.component';
import { ContragentCheckRatingMobileComponent } from 'src/app.mobile/custom.module/contragent/rating/contragent-check-rating.component';
import { DevStateComponent } from '../dev-state.component';

/** The answers of the check by INN: the three lights, one without a rating, and one that never comes. */
const answers = new Map([
  ['7704312506', of(new ContragentRatingModel({ Rating: { Type: 1 } }))],
  ['7704316613', of(new ContragentRatingModel({ Rating: { Type: 2 } }))],
  ['7704324830', of(new ContragentRatingModel({ Rating: { Type: 3 } }))],
  ['7704341271', of(new ContragentRatingModel())],
  ['7707083893', NEVER],
]);

/**
 * The pattern matches any non-empty text, so no INN is turned away for its format. An INN that
 * isn't a key of the map yields undefined instead of an observable, and a widget subscribing to it
 * would fail; a new INN therefore needs an entry in the map.
 */
const rating = { getInnRegExp: () => /./, getRating: (inn: string) => answers.get(inn) };

/** The requisites of payments to the budget, and the possible results of a payee's check. */
@Component({
  selector: 'contragents-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContragentCheckRatingIconMobileComponent,
    ContragentCheckRatingMobileComponent,
    ContragentEditAccountCorporateComponent,
    ContragentNalogFormComponent,
    ContragentTamozhFormComponent,
    DevStateComponent,
    KwFormControlsMobileModule,
  ],
  providers: [
    { provide: BankService, useValue: { getBankLogo: () => of('') } },
    { provide: ContragentRatingBaseService, useValue: rating },
  ],
  template: `
    <dev-state name="Проверка под полем ИНН и со значком">
      <contragent-check-rating />
      @for (inn of inns; track inn) {
        <contragent-check-rating [inn]="inn" />
        <contragent-check-rating-icon [inn]="inn" />
      }
    </dev-state>
    <dev-state name="Налоговая">
      <kw-form-group><kw-contragent-nalog [Model]="tax" /></kw-form-group>
    </dev-state>
    <dev-state name="Таможня">
      <kw-form-group><kw-contragent-tamozh [Model]="customs" /></kw-form-group>
    </dev-state>
    <dev-state name="Счёт с контрактом">
      <contragent-edit-account-corporate [model]="account" [contract]="contract" />
    </dev-state>
  `,
})
export class ContragentsShowcaseComponent {
  /**
   * A Map keeps insertion order and has unique keys, so the states appear in the order written
   * above and each INN is a valid track key.
   */
  protected readonly inns = [...answers.keys()];
  /**
   * The assertion relies on the factory having a form for this type. If it returned nothing, the
   * constructor would fail at its first call on the form.
   */
  protected readonly tax = createContragentFormViewModel(ContragentTypes.NALOG, false)!;
  protected readonly customs = createContragentFormViewModel(ContragentTypes.TAMOZH, false)!;

  protected readonly account = new ContragentAccountFormViewModel();
  /**
   * The close date is always a year ahead of the current day, so the sample contract doesn't
   * expire as time passes.
   */
  protected readonly contract = new UniqueContractFormViewModel(
    [{ ContractId: '1', DpNum: '19010005/1481/0000/1/1', ContractCloseDate: dayjs().add(1, 'year').toDate(), Name: 'Acme GmbH' }],
    [],
  );

  constructor() {
    this.tax.setShowFullName(true);
    // The values are assigned onto a real model, so fromModel gets an instance of the class with
    // its defaults for the fields left out. Codes stay strings, because a number would lose the
    // leading zero of '01' or '02'.
    this.tax.fromModel(
      Object.assign(new ContragentRequisitesModel(), {
        Fullname: 'Казначейство России (ФНС России)',
        Inn: '7727406020',
        Kpp: '770801001',
        Stat: '01',
        Kbk: '18201061201010000510',
        Okato: '0',
        Ground: 'ТР',
        Tax1: 'МС',
        Tax2: '02',
        Tax3: '2026',
      }),
    );
    // A form normally holds back its errors until the user has visited a field; marking the blank
    // form as touched brings out those of its required fields straight away.
    this.customs.markAsTouched();
  }
}
