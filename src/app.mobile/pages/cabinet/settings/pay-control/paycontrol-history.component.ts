import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin, map } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import { HistoryService } from 'corvane/history/history.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { TemplateRouteResolver } from 'src/app.mobile/custom.module/document/template-route.resolver';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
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
  imports: [ContainerWithShadowComponent, DatePipe, PageComponent, TranslatePipe],
  template: `
    <app-page title="История заявок" urlBack="/cabinet/settings/pay-control/info" emptyText="Заявок пока не было" [of]="claims">
      @for (claim of claims.value; track claim.Id) {
        <app-container-with-shadow>
          <button type="button" (click)="documents.toDetailDocument(claim)">
            <h3>{{ titles[claim.DocType!] | translate }}</h3>
            <p>{{ claim.DocDate | date: 'dd.MM.yyyy' }} · {{ getStatus(claim.Status, true) | translate }}</p>
          </button>
        </app-container-with-shadow>
      }
    </app-page>
  `,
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
export class PaycontrolHistoryComponent {
  readonly claims = new Reading(() =>
    forkJoin(Object.keys(titles).map((type) => this._history.getDocuments({ doc_module: DocumentModules.rozuvoz, doc_type: type }))).pipe(
      map((found) => found.flat().sort((a, b) => Number(b.DocDate ?? 0) - Number(a.DocDate ?? 0))),
    ),
  );

  protected readonly titles = titles;
  protected readonly getStatus = getMergedStatusCaption;

  constructor(
    private readonly _history: HistoryService,
    protected readonly documents: TemplateRouteResolver,
  ) {}

  ionViewWillEnter(): void {
    this.claims.resume();
  }

  ionViewWillLeave(): void {
    this.claims.end();
  }
}
