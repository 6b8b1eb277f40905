import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, forkJoin, merge, Observable, startWith, Subject, Subscription, switchMap } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryService } from 'corvane/history/history.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { TemplateRouteResolver } from 'src/app.mobile/custom.module/document/template-route.resolver';
import { paycontrolActions } from './paycontrol-actions';

const titles: Record<string, string> = {
  [paycontrolActions.on.docType]: 'Подключение PayControl',
  [paycontrolActions.off.docType]: 'Отключение PayControl',
  [paycontrolActions.renew.docType]: 'Обновление сертификата PayControl',
};

/** What the user has asked of the bank about the confirmation application. */
@Component({
  selector: 'paycontrol-history',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, DatePipe, KwNavigateBarModule, LoadStateComponent, TranslatePipe],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="История заявок" urlBack="/cabinet/settings/pay-control/info" />
      <page-content>
        <kw-load-state
          emptyText="Заявок пока не было"
          [loading]="!claims"
          [failed]="failed"
          [empty]="!claims?.length"
          (retry)="retries.next()"
        >
          @for (claim of claims; track claim.Id) {
            <app-container-with-shadow>
              <button type="button" (click)="documents.toDetailDocument(claim)">
                <h3>{{ titles[claim.DocType!] | translate }}</h3>
                <p>{{ claim.DocDate | date: 'dd.MM.yyyy' }} · {{ getStatus(claim.Status, true) | translate }}</p>
              </button>
            </app-container-with-shadow>
          }
        </kw-load-state>
      </page-content>
    </kw-content>
  `,
  styleUrl: '../settings-page.scss',
  styles: `
    button {
      width: 100%;
      text-align: start;
    }

    p {
      color: var(--text-muted);
    }
  `,
})
export class PaycontrolHistoryComponent implements OnInit, OnDestroy {
  claims?: DocumentBaseModel[];
  failed = false;

  protected readonly titles = titles;
  protected readonly getStatus = getMergedStatusCaption;
  protected readonly retries = new Subject<void>();
  private _reading?: Subscription;

  constructor(
    private readonly _history: HistoryService,
    protected readonly documents: TemplateRouteResolver,
    private readonly _globalEvents: GlobalEventService,
  ) {}

  ngOnInit(): void {
    // The page lives on while the user switches to another company.
    this._reading = merge(this._globalEvents.onCompanyChange(), this.retries)
      .pipe(
        startWith(undefined),
        switchMap(() => this._read()),
      )
      .subscribe((found) => (this.claims = found.flat().sort((a, b) => Number(b.DocDate ?? 0) - Number(a.DocDate ?? 0))));
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  private _read(): Observable<DocumentBaseModel[][]> {
    this.claims = undefined;
    this.failed = false;
    const lists = Object.keys(titles).map((type) => this._history.getDocuments({ doc_module: DocumentModules.rozuvoz, doc_type: type }));
    return forkJoin(lists).pipe(
      catchError(() => {
        this.failed = true;
        return EMPTY;
      }),
    );
  }
}
