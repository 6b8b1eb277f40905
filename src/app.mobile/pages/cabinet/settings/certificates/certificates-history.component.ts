import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin, map, Observable } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import { HistoryService } from 'corvane/history/history.service';
import type { DocumentCsrModel } from 'corvane/certificates/document-csr.model';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { TemplateRouteResolver } from 'src/app.mobile/custom.module/document/template-route.resolver';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** What the user has asked the bank for: new certificates and renewals, the latest first. */
@Component({
  selector: 'certificates-history',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, ContainerWithShadowComponent, PageComponent, TranslatePipe],
  templateUrl: './certificates-history.component.html',
  styleUrl: './certificates.scss',
})
export class CertificatesHistoryComponent {
  readonly claims = new Reading(() =>
    forkJoin([this._read(DocumentTypes.cert_req), this._read(DocumentTypes.cert_regen_req)]).pipe(
      map((found) => {
        const age = ({ DocDate }: DocumentCsrModel) => Number(DocDate ?? 0);
        return found.flat().sort((first, second) => age(second) - age(first) || Number(second.Id) - Number(first.Id));
      }),
    ),
  );

  protected readonly formatDate = formatDateTostring;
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

  private _read(type: DocumentTypes): Observable<DocumentCsrModel[]> {
    return this._history.getDocumentVisualList<DocumentCsrModel>(new DocumentIdentity(DocumentModules.doc, type), true);
  }
}
