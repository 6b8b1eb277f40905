/*
 * Shows the company's declarations, each with the certificate already written about it, if there
 * is one. `reading` calls `_read()`, which gets the declarations and the certificates side by side
 * and links them by subject, and then `Model` takes the result for the list. An existing
 * certificate is opened here through the document resolver. A new one is left to the parent, which
 * gets the declaration's id through `toCreateConf`.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { nameDeclaration } from 'corvane/currency-control/claim-subjects';
import { CurrencyControlService } from 'corvane/currency-control/currency-control.service';
import type { ConfDocModel } from 'corvane/currency-control/declarations/conf-doc.model';
import { ConfDocListViewModel } from 'corvane/currency-control/declarations/conf-doc-list.view-model';
import { indexBySubject } from 'corvane/document/awaited-claims.service';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import type { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { SearchFormControlComponent } from 'corvane/form-controls/components/text/search-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { DateRangePickerFormControlComponent } from 'corvane/mobile/form-controls/date-range/date-range-picker-form-control.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { LoadmoreListComponent } from 'corvane/shared/components/load-more/loadmore-list.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { ClaimStateComponent } from './claim-state.component';
import { VisitedList } from './visited-list';

/** The company's declarations. For each one the user can open the certificate that the bank requires. */
@Component({
  selector: 'declarations-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ClaimStateComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomSelectFormControlComponent,
    DateFormatPipe,
    DateRangePickerFormControlComponent,
    KeyValueComponent,
    LoadmoreListComponent,
    LoadStateComponent,
    MoneyComponent,
    SearchFormControlComponent,
    TranslatePipe,
  ],
  templateUrl: './declarations-list.component.html',
  styleUrl: './declarations-list.component.scss',
})
export class DeclarationsListComponent extends VisitedList {
  /**
   * Carries the id of the declaration, not of a certificate, which does not exist yet.
   */
  @Output() readonly toCreateConf = new EventEmitter<DocumentId>();

  readonly Model = new ConfDocListViewModel();
  /**
   * `_read()` is called inside a function, so the field can be set up before the services are
   * assigned in the constructor.
   */
  readonly reading = new Reading(() => this._read(), { show: (papers) => this.Model.initialize(papers) });

  protected readonly options = { visibleCount: 3 };
  protected shown: ConfDocModel[] = [];

  constructor(
    private readonly _control: CurrencyControlService,
    private readonly _documents: ITemplateRouteResolver,
  ) {
    super();
  }

  createConf(id: DocumentId): void {
    this.toCreateConf.emit(id);
  }

  /**
   * The flag is on the item itself, so several declarations can be open at once. An item that has
   * no flag yet becomes open on the first call.
   */
  toggleExpanded(item: ConfDocModel): void {
    item.isOpened = !item.isOpened;
  }

  protected open(certificate: DocumentBaseModel): void {
    this._documents.toDetailDocument(certificate);
  }

  /**
   * Gives the declarations with `Certificate` already filled in, so the list is never initialized
   * with the links still to come.
   */
  private _read(): Observable<ConfDocModel[]> {
    // Without the certificates the declarations are still shown.
    const certificates = this._control.getWrittenClaims(DocumentTypes.inq_conf_181).pipe(catchError(() => of([])));
    // Waits for both requests. A failure of the declarations is not caught here and goes on to
    // `reading`, unlike that of the certificates: without declarations there is nothing to show.
    return forkJoin([this._control.getConfDocListWithContract(), certificates]).pipe(
      map(([papers, claims]) => {
        // The index is made once, before the loop, and then asked for each declaration by its
        // subject.
        const claimsAbout = indexBySubject(claims);
        // Takes the first claim about this declaration. If there are none, the destructuring gives
        // `undefined`, and `Certificate` is set to that. With the empty list left by a failed
        // request, this happens to each declaration.
        for (const paper of papers) [paper.Certificate] = claimsAbout(nameDeclaration(paper));
        return papers;
      }),
    );
  }
}
