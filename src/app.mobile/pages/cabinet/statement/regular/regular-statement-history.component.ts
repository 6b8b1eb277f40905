/*
 * Lists the regular statements and leads on to the page of one of them or to the form for a new
 * one. The list, its loading and loadMore come from the base class, and the template passes the
 * same Model to the load state and to the list end. A row emits open without a value, so the
 * template adds the statement itself and calls toDetails. The details page takes the statement
 * from RegularStatementService, which is the state the two pages share.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { HistoryRegularStatementModel } from 'corvane/statement/regular/history-regular-statement.model';
import { HistoryRegularStatementFormManagerService } from 'corvane/statement/regular/history-regular-statement-form-manager.service';
import { HistoryRegularStatementsService } from 'corvane/statement/regular/history-regular-statements.service';
import { RegularStatementBaseComponent } from 'corvane/statement/regular/regular-statement-base.component';
import { RegularStatementService } from 'corvane/statement/regular/regular-statement.service';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { ListEndComponent } from 'src/app.mobile/shared/list-end/list-end.component';
import { RegularStatementItemComponent } from './regular-statement-item.component';

/** The statements that the bank sends regularly by e-mail. */
@Component({
  selector: 'regular-statement-history',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CustomButtonComponent,
    ListEndComponent,
    LoadStateComponent,
    RegularStatementItemComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
  ],
  template: `
    <unless-awaited apart [types]="[types.scheduled_statement_request]" />
    <kw-load-state
      failedText="Не удалось загрузить регулярные выписки"
      emptyText="Нет подключенных выписок по расписанию."
      emptyIcon="regular"
      [of]="Model"
    >
      <app-container-with-shadow>
        @for (statement of RegularStatementsList; track statement.Id) {
          <regular-statement-item [item]="statement" (open)="toDetails(statement)" />
        }
      </app-container-with-shadow>
      <app-list-end failedText="Не удалось загрузить регулярные выписки" [list]="Model" (more)="loadMore()" />
      <app-custom-button whenEmpty type="outline" (click)="createRegularStatement()">{{ 'Подключить' | translate }}</app-custom-button>
    </kw-load-state>
  `,
  styles: `
    app-custom-button {
      margin-top: var(--space-4);
    }
  `,
})
export class RegularStatementHistoryComponent extends RegularStatementBaseComponent {
  protected readonly types = DocumentTypes;

  /**
   * The two services used in this class become fields; the others are handed on to the base class.
   */
  constructor(
    formManager: HistoryRegularStatementFormManagerService,
    statements: HistoryRegularStatementsService,
    private readonly _chosen: RegularStatementService,
    private readonly _router: Router,
  ) {
    super(formManager, statements);
  }

  toDetails(statement: HistoryRegularStatementModel): void {
    // This has to come before the navigation: the details page reads the subject on entry and goes
    // back to the list when it is empty.
    this._chosen.currentRegularStatement$.next(statement);
    // With the Id 17 the path becomes /cabinet/statement/regular-history/17, but the details page
    // takes its data from the subject and not from that number.
    void this._router.navigate(['/cabinet/statement/regular-history', statement.Id]);
  }

  createRegularStatement(): void {
    // Without an id after the path the form page prepares a new connection; the details page adds
    // the id to change a statement.
    void this._router.navigateByUrl('/cabinet/statement/regular-create');
  }
}
