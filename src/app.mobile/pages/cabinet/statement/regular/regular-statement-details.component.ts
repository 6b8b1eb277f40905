/*
 * Shows the statement that was put into RegularStatementService and offers to change it or turn it
 * off. The statement arrives through currentRegularStatement$ and not through the route, so that
 * subject must be filled before the page is entered. A change leads to the form page, while
 * turning off goes through toAction of the base class, which calls afterDelete at the end. The
 * Ionic hooks open and close the subscription, because Ionic can keep a page in memory after the
 * user has moved on.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { HistoryRegularStatementFormManagerService } from 'corvane/statement/regular/history-regular-statement-form-manager.service';
import { RegularStatementService } from 'corvane/statement/regular/regular-statement.service';
import { HistoryRegularStatementsActionService } from 'corvane/statement/regular/regular-statements-action.service';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { RegularStatementItemBaseComponent } from './regular-statement-item-base.component';

/** One regular statement: its format, its schedule and its recipients. */
@Component({
  selector: 'regular-statement-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    DateFormatPipe,
    FormatAccountNumberPipe,
    KeyValueComponent,
    PageComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
  ],
  template: `
    <app-page title="Регулярная выписка" [onBack]="goBack">
      @if (item) {
        <app-container-with-shadow>
          <app-key-value key="Счёт" [value]="item.AccNumber | formatAccountNumber" />
          <app-key-value key="Вариант выгрузки">{{ item.UnloadTypeTitle | translate }}</app-key-value>
          <app-key-value key="Формат файла" [value]="item.FormatTitle" />
          @if (item.getRegularSatementRequestDetials(); as options) {
            @if (options.length) {
              <app-key-value key="Показать">
                @for (option of options; track option) {
                  <div>{{ option | translate }}</div>
                }
              </app-key-value>
            }
          }
          <app-key-value key="Периодичность">{{ item.PeriodTypeTitle | translate }}</app-key-value>
          <app-key-value key="Время отправки" [value]="item.TimeInterval" />
          <app-key-value key="Email">
            @for (email of item.EmailsTitle; track email) {
              <div>{{ email }}</div>
            }
          </app-key-value>
          <app-key-value key="Отправляется с">{{ item.MailingDateBegin | dateFormat: 'dd.MM.yyyy' }}</app-key-value>
          <app-key-value key="Заявление">№ {{ item.DocNumber }}, {{ item.DocDate | dateFormat: 'dd.MM.yyyy' }}</app-key-value>
        </app-container-with-shadow>
        <unless-awaited apart [types]="[types.scheduled_statement_request]" [about]="{ of: item.AccId, act: item.RequestIdToChange }">
          <app-custom-button (click)="updateRegularStatement()">{{ 'Изменить' | translate }}</app-custom-button>
          <app-custom-button type="secondary" (click)="toAction('delete', $event)">{{ 'Отключить' | translate }}</app-custom-button>
        </unless-awaited>
      }
    </app-page>
  `,
  styles: `
    app-custom-button {
      margin-top: var(--space-4);
    }
  `,
})
export class RegularStatementDetailsComponent extends RegularStatementItemBaseComponent {
  protected readonly types = DocumentTypes;

  private _visit?: Subscription;

  /**
   * Angular injects by the types named here, so actions is a HistoryRegularStatementsActionService
   * although the base class declares RegularStatementsActionService.
   */
  constructor(
    private readonly _router: Router,
    private readonly _chosen: RegularStatementService,
    formManager: HistoryRegularStatementFormManagerService,
    actions: HistoryRegularStatementsActionService,
    ending: DocumentEndingService,
  ) {
    super(formManager, actions, ending);
  }

  /**
   * Ionic calls this on each entry, also when it shows a cached page again, for which ngOnInit
   * would not run a second time.
   */
  ionViewWillEnter(): void {
    // The subject hands over its current value during subscribe, so item is set before the check
    // below. An empty value is skipped and leaves the previous item in place, since the template
    // and the inherited actions read its fields.
    this._visit = this._chosen.currentRegularStatement$.subscribe((statement) => statement && (this.item = statement));
    // After a reload no statement is chosen.
    if (!this._chosen.currentRegularStatement$.value) this.goBack();
  }

  /**
   * Pairs with ionViewWillEnter; without it each return to a cached page would add another
   * subscription that still writes to item.
   */
  ionViewWillLeave(): void {
    this._visit?.unsubscribe();
  }

  updateRegularStatement(): void {
    // The form page reads an id from its route and then prepares a change; without one it would
    // set up a new statement.
    void this._router.navigate(['/cabinet/statement/regular-create', this.item.Id]);
  }

  /**
   * An arrow function, because the template hands it to app-page as a value and this must still be
   * the component when it is called.
   */
  readonly goBack = (): void => {
    // The list takes the place of this page in the browser history, so going back does not reopen
    // the details.
    void this._router.navigate(['/cabinet/statement'], { queryParams: { mode: 'regular' }, replaceUrl: true });
  };

  /**
   * In the base class this does nothing, but here the page would go on showing a statement that
   * has just been turned off.
   */
  protected override afterDelete(): void {
    this.goBack();
  }
}
