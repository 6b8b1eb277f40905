/*
 * Shows the notices that a contact gets about an account, and ends them through a signed claim
 * when the user asks. The account and contact in the address pick one pair out of the loaded
 * accounts, and that pair is what the page shows and what the claim is filled from. A confirmed
 * request goes into a subject, whose pipeline opens a form, loads the current settings into it,
 * signs it and reports the outcome. The pipeline must be subscribed before a request is made,
 * which happens each time the view is entered.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, exhaustMap, map, Observable, Subject, switchMap, tap } from 'rxjs';

import { informPeriodTitles } from 'corvane/claims/informing/inform-titles';
import { InformingService } from 'corvane/claims/informing/informing.service';
import { SmsInformActions } from 'corvane/claims/informing/sms-inform-actions.enum';
import { SmsInformCreateCorporateFormManagerService } from 'corvane/claims/informing/sms-inform-create-corporate-form-manager.service';
import { SmsInformCreateFormCorporateViewModel } from 'corvane/claims/informing/sms-inform-create-form-corporate.view-model';
import { SmsInformCreateOrderCorporateModel } from 'corvane/claims/informing/sms-inform-create-order-corporate.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { runNow } from 'corvane/core/utils/run-now';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { InformChannel, SmsInformOperTypesCorporate } from 'corvane/products/accounts/enums/sms-informing';
import { AccountSmsInformCorporateModel } from 'corvane/products/accounts/models/account-sms-inform-corporate.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { FormatPhoneNumberFromLowPipe } from 'corvane/shared/pipes/format-phone-number-from-low.pipe';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { CompanyNoticesService } from 'corvane/user/company-notices.service';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { RecordPage } from 'src/app.mobile/shared/record.page';
import { pageAddresses } from '../page-addresses';

/**
 * The claim needs both halves: the account goes into the form's config, while the informing
 * supplies the values of the form.
 */
interface Subscriber {
  account: AccountModel;
  informing: AccountSmsInformCorporateModel;
}

/** The notices that one contact gets about one account. */
@Component({
  selector: 'sms-notification-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    FormatAccountNumberPipe,
    FormatPhoneNumberFromLowPipe,
    PageComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
  ],
  templateUrl: './sms-notification-details.component.html',
  styleUrl: './sms-notification-details.component.scss',
})
export class SmsNotificationDetailsComponent extends RecordPage<Subscriber> {
  readonly InformChannel = InformChannel;
  readonly kindTitles = SmsInformOperTypesCorporate;
  readonly periodTitles = informPeriodTitles;
  readonly informing = pageAddresses.informing;
  readonly selectedAccount$: Observable<Subscriber | undefined>;
  isDeleting = false;
  protected readonly types = DocumentTypes;

  /** Handles each request to end the notices until the claim is sent. */
  readonly deleteRequest$: Observable<unknown>;

  /**
   * A request is dropped while the work on an earlier one has not completed, because exhaustMap
   * takes no new value until then. Confirming twice therefore doesn't start two claims side by
   * side.
   */
  private readonly _deletions = new Subject<Subscriber>();

  constructor(
    private readonly _router: Router,
    service: InformingService,
    private readonly _formManager: SmsInformCreateCorporateFormManagerService,
    private readonly _modals: IModalService,
    private readonly _notices: CompanyNoticesService,
    private readonly _ending: DocumentEndingService,
  ) {
    super();
    this.selectedAccount$ = service.getAccounts().pipe(map((accounts) => this._select(accounts)));
    // If the user leaves after signing, the claim is still sent.
    this.deleteRequest$ = this._deletions.pipe(exhaustMap((subscriber) => runNow(this._disconnect(subscriber))));
  }

  override ionViewWillEnter(): void {
    super.ionViewWillEnter();
    // A Subject keeps nothing for late subscribers, so without this subscription a confirmed
    // request would be lost.
    this._visit.add(this.deleteRequest$.subscribe());
  }

  change(): void {
    // The parts fill ":accId/:id/:mode" in the routes. The form takes any mode as an edit, but
    // "about" can't be used for it, since that address leads to this page.
    void this._router.navigate([pageAddresses.informing, this._accountId, this.id, 'edit']);
  }

  askToDelete(subscriber: Subscriber): void {
    const text = 'Банк больше не будет сообщать сюда об операциях по этому счёту';
    // Only a truthy answer passes the request on. It carries the pair that was given when the
    // question was asked.
    this._modals
      .ask({ title: 'Отключить информирование?', text, yes: 'Отключить' })
      .subscribe((agrees) => agrees && this._deletions.next(subscriber));
  }

  protected find(): Observable<Subscriber | undefined> {
    return this.selectedAccount$;
  }

  private get _accountId(): string {
    // Read from the route anew on each use. A missing parameter becomes the text "undefined"
    // rather than an empty value.
    return String(this._route.snapshot.params['accId']);
  }

  private _select(accounts: AccountModel[]): Subscriber | undefined {
    // Ids are compared as text because the address holds only text: an Id of 42 matches the part
    // "42".
    const account = accounts.find(({ Id }) => String(Id) === this._accountId);
    // An account that isn't found, or has no list of notices, gives undefined here instead of an
    // error. If a contact is listed twice, the first entry counts.
    const informing = account?.SmsInformModels?.find(({ Contact }) => Contact === this.id);
    // The pair is returned only when both halves exist, so callers never get an account without
    // its notices.
    return account && informing && { account, informing };
  }

  /** Ending the notices needs a signed claim. */
  private _disconnect({ account, informing }: Subscriber): Observable<unknown> {
    const config = { accounts: [account], actionMode: SmsInformActions.Off, isEdit: true };
    const work = this._notices.follow();
    // Set before the form is requested and reset in finalize, which runs on success, failure and
    // unsubscribing alike, so the flag can't stay true after the work ends.
    this.isDeleting = true;
    return this._formManager.initialize(new SmsInformCreateFormCorporateViewModel(), config).pipe(
      switchMap((form) => {
        // This must come before fromModel, which is given the value that is stored here. The form
        // then starts from the contact's present settings.
        form.modelBaseValue = SmsInformCreateOrderCorporateModel.ofInforming(informing);
        form.fromModel(form.modelBaseValue);
        // What applyAction emits is ignored. form.run is read at the moment it emits, and its
        // notice and outcome are used below.
        return this._formManager.applyAction(form, DocumentActions.save_and_sign, true).pipe(map(() => form.run));
      }),
      tap({
        // A cancelled signing gives no notice and leaves the user on this page. Other outcomes are
        // reported first, and then the page moves on to the list.
        next: ({ notice, outcome }) => {
          if (outcome === 'cancelled') return;
          work.tell(notice);
          this._ending.goOn(this._page, [pageAddresses.informing]);
        },
        // The failure is reported here before catchError turns it into a plain completion. That
        // keeps one failed claim from ending the pipeline for later requests.
        error: (failure) => work.fail(failure),
        finalize: () => (this.isDeleting = false),
      }),
      catchError(() => EMPTY),
    );
  }
}
