/*
 * Reads invoices and acts from the server and exports one as a PDF. Lists are requested per
 * document type, turned into models and merged, and getGoods builds on that list, relying on its
 * order to find the last sale of each product. A single document comes through the document
 * service instead.
 */
import { Injectable } from '@angular/core';
import { forkJoin, map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { DateRangeModel } from 'corvane/core/models/date-range.model';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { FileShareService } from 'corvane/mobile/file-share/file-share.service';
import { ArchiveDocumentsFilterModel, InvoiceType } from './archive-documents-filter.model';
import { InvoiceDto, InvoiceModel } from './invoice.model';
import { InvoicesModuleOptions } from './invoices.options';
import { ProductModel } from './product.model';

/** The invoices and acts that the company has written to its customers. */
@Injectable({ providedIn: 'root' })
export class InvoiceService {
  constructor(
    private readonly _request: AuthorizedRequestService,
    private readonly _documents: DocumentService,
    private readonly _files: FileShareService,
  ) {}

  /** The newest first; both invoices and acts when the filter has no type. */
  getInvoicesOrActsDocumentsList(filter = new ArchiveDocumentsFilterModel()): Observable<InvoiceModel[]> {
    // Each type needs its own request, so a filter without a type leads to two of them.
    const types: InvoiceType[] = filter.DocumentType ? [filter.DocumentType] : [DocumentTypes.invoice, DocumentTypes.act];
    const lists = types.map((documentType) =>
      this._request.getLocked(InvoicesModuleOptions.Instance.EndPoints.GetList, { params: filter.getDataToRequest(documentType) }).pipe(
        map(({ Data }) =>
          unwrapResponse<InvoiceDto>(Data).map((dto) => {
            const document = new InvoiceModel(documentType);
            document.fromDto(dto);
            return document;
          }),
        ),
      ),
    );
    // forkJoin waits for each list, and one failed request fails the whole result. Ids are
    // compared as numbers, since as text '100' would sort below '99': invoices 12 and 9 with act
    // 10 give 12, 10, 9.
    return forkJoin(lists).pipe(map((found) => found.flat().sort((one, other) => Number(other.Id) - Number(one.Id))));
  }

  /** The goods that the company has sold in a period, or ever: each once, with the data of its last sale. */
  getGoods(period?: DateRangeModel): Observable<ProductModel[]> {
    return this.getInvoicesOrActsDocumentsList(new ArchiveDocumentsFilterModel(null, period)).pipe(
      map((documents) => {
        // Documents come newest first, so the first line with a name is its last sale. If document
        // 12 has a desk at 900 and document 7 at 800, the 900 line stays.
        const goods = new Map<string, ProductModel>();
        for (const line of documents.flatMap(({ Products }) => Products)) {
          const name = line.ProductName?.trim();
          // Blank names are skipped, and spaces at the ends don't make a second product.
          if (name && !goods.has(name)) goods.set(name, line);
        }
        return [...goods.values()];
      }),
    );
  }

  getInvoice(id: DocumentId, docType: InvoiceType): Observable<InvoiceModel> {
    const request = new DocumentDetailsRequestModel({ docModule: DocumentModules.rozuvoz, docType, ids: id });
    return this._documents.getDocumentByIds(request, false).pipe(
      map(([document]) => {
        // Thrown inside map, this reaches subscribers as an error of the Observable.
        if (!document) throw ErrorModel.create('Документ не найден');
        return document as InvoiceModel;
      }),
    );
  }

  print({ Id = '' }: InvoiceModel): void {
    // The id is encoded for the query string, while the file name uses it as it is.
    const url = `${InvoicesModuleOptions.Instance.EndPoints.getPfd}?doc_ids=${encodeURIComponent(Id)}`;
    this._files.exportUrlFile(url, `doc_ids_${Id}.pdf`);
  }
}
