import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, forkJoin, Observable, startWith, Subscription, switchMap } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryService } from 'corvane/history/history.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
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
  imports: [ContainerWithShadowComponent, DatePipe, KwNavigateBarModule, LoaderComponent, TranslatePipe],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="История заявок" urlBack="/cabinet/settings/pay-control/info" />
      <page-content>
        @for (claim of claims; track claim.Id) {
          <app-container-with-shadow>
            <button type="button" (click)="documents.toDetailDocument(claim)">
              <h3>{{ titles[claim.DocType!] | translate }}</h3>
              <p>{{ claim.DocDate | date: 'dd.MM.yyyy' }} · {{ claim.Status?.StatusCaption ?? '' | translate }}</p>
            </button>
          </app-container-with-shadow>
        }
        @if (!loading && !claims.length) {
          <p class="empty">{{ 'Заявок пока не было' | translate }}</p>
        }
      </page-content>
      <loader [loading]="loading" />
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

    .empty {
      padding: var(--space-16) var(--space-4);
      text-align: center;
    }
  `,
})
export class PaycontrolHistoryComponent implements OnInit, OnDestroy {
  claims: DocumentBaseModel[] = [];
  loading = true;

  protected readonly titles = titles;
  private _reading?: Subscription;

  constructor(
    private readonly _history: HistoryService,
    protected readonly documents: TemplateRouteResolver,
    private readonly _globalEvents: GlobalEventService,
  ) {}

  ngOnInit(): void {
    // The page lives on while the user switches to another company.
    this._reading = this._globalEvents
      .onCompanyChange()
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
    this.claims = [];
    this.loading = true;
    const lists = Object.keys(titles).map((type) =>
      this._history.getDocuments({ doc_module: DocumentModules.rozuvoz, doc_type: type }, type),
    );
    return forkJoin(lists).pipe(finalize(() => (this.loading = false)));
  }
}
