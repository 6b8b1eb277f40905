/*
 * Shows whether the service is being prolonged and the claims for checks of persons, opens the
 * related documents and can switch the prolongation off. The claims are read while the page is in
 * view, between ionViewWillEnter and ionViewWillLeave. The other two states are streams for the
 * template: withProlongation$ follows the organization held by the user service, and request$ is
 * built by disableLumerant and does its work when it is subscribed to.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, finalize, map, Observable, of, switchMap } from 'rxjs';

import { LinkOpenerService } from 'corvane/core/application/link-opener.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { Reading } from 'corvane/core/http-requests/reading';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { describeStatus } from 'corvane/document/core/describe-status';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { LumerantCreateFormManagerService } from 'corvane/lumerant/lumerant-create-form-manager.service';
import { LumerantService } from 'corvane/lumerant/lumerant.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { FileShareService } from 'corvane/mobile/file-share/file-share.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/**
 * Selects both the claims in the history and the offer to download, so the two concern the same
 * type of document.
 */
const people = DocumentTypes.lumerant_emp_on;

/** The state of the company's rating service. */
@Component({
  selector: 'business-protection-lumerant',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AsyncPipe,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    DateFormatPipe,
    KeyValueComponent,
    PageComponent,
    LoadStateComponent,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './lumerant.component.html',
  styleUrl: './lumerant.component.scss',
})
export class LumerantComponent implements OnInit {
  /** Undefined until the company's data have been read. */
  withProlongation$?: Observable<boolean | undefined>;
  /**
   * Gives null after success and the error after a failure. Nothing is sent until the template
   * subscribes, and a second subscription would send the claim again.
   */
  request$?: Observable<ErrorModel | null>;
  /**
   * Blocks a second request. It is released in the finalize of request$, which needs a
   * subscription to run, so the template has to subscribe whenever disableLumerant has set it.
   */
  isSending = false;
  /** The claims for checks of persons. */
  readonly claims = new Reading(() => this._lumerant.getClaimsHistory(people));

  protected readonly done = DocumentStatuses.end;
  protected readonly describeStatus = describeStatus;

  constructor(
    private readonly _user: UserCorporateService,
    private readonly _formManager: LumerantCreateFormManagerService,
    private readonly _lumerant: LumerantService,
    private readonly _files: FileShareService,
    private readonly _links: LinkOpenerService,
    private readonly _modals: IModalService,
    protected readonly documents: ITemplateRouteResolver,
  ) {}

  /** Also called when the user comes back from a new claim. */
  ionViewWillEnter(): void {
    this.claims.resume();
  }

  ionViewWillLeave(): void {
    this.claims.end();
  }

  ngOnInit(): void {
    // The value of this first read isn't used: it starts the loading, and then the stream
    // userOrganization$ is followed, so later changes reach the page as well. A failed read
    // becomes null for the same reason, since an error would end the stream before the switch.
    this.withProlongation$ = this._user.getOrganization().pipe(
      catchError(() => of(null)),
      switchMap(() => this._user.userOrganization$),
      map((organization) => organization?.LumerantFCProlongation),
    );
  }

  openOffer(): void {
    this._handOver(this._lumerant.downloadLumerantOffer('offer.pdf', people), 'Люмерант. Условия.pdf'); // untranslated
  }

  openSampleReport(): void {
    // _handOver expects the bare content, so the file is taken out of the reply first.
    this._handOver(this._lumerant.getSampleReport().pipe(map(({ Data }) => Data as Blob)), 'Люмерант. Пример отчёта.pdf'); // untranslated
  }

  openReport({ DocType, Id = '' }: DocumentBaseModel): void {
    // An empty reply opens nothing.
    this._lumerant.getReportLink(Id, DocType).subscribe((report) => report && this._links.openInBrowser(report.link));
  }

  askToDisable(): void {
    const text = 'Банк больше не будет продлевать услугу: она проработает до конца оплаченного срока.';
    // Closing the question without agreeing leaves the service as it is; disableLumerant itself
    // doesn't ask.
    this._modals.ask({ title: 'Отключить «Люмерант»?', text, yes: 'Отключить' }).subscribe((agrees) => agrees && this.disableLumerant());
  }

  disableLumerant(): void {
    if (this.isSending) return;
    this.isSending = true;
    // Despite the name of the call, its result counts here as the sent claim: the success message
    // appears as soon as it arrives, and only then is the organization read anew.
    this.request$ = this._formManager.getDisableProlongationModel().pipe(
      switchMap(() => {
        NotificationsService.showSuccess('Заявка успешно отправлена в банк!');
        // The claim has reached the bank, even if the company's new state can't be read.
        return this._user.getOrganization(true).pipe(catchError(() => of(null)));
      }),
      map(() => null),
      catchError((error: ErrorModel) => {
        // Reading the organization has its own catchError, so a failure that arrives here comes
        // from the sending, and the user isn't shown an error after the success message.
        NotificationsService.showError(error);
        // Passed on as a value, so the stream completes normally and the template can tell the
        // failure from null.
        return of(error);
      }),
      finalize(() => (this.isSending = false)),
    );
  }

  /**
   * Both downloads end here, so a failed one shows an error instead of being lost. The name is
   * what the exported file is called.
   */
  private _handOver(file: Observable<Blob>, name: string): void {
    file.subscribe({
      next: (content) => this._files.exportContent(content, name),
      error: (failure) => NotificationsService.showError(failure),
    });
  }
}
