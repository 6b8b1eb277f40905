/*
 * Shows the details of an enquiry in two steps. Setting `claim` first fills `rows` from the claim
 * alone, then reads the dictionaries and fills them again with the names found. One subscription
 * is held at a time, and it ends with the component.
 */
import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';
import { catchError, forkJoin, Observable, of, Subscription } from 'rxjs';

import { AtmBaseService } from 'corvane/atm/atm-base.service';
import { ClaimRowsComponent } from 'corvane/claims/views/claim-rows.component';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { readBankDate } from 'corvane/core/utils/date-parse.utils';
import { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { PickableOffice } from 'corvane/form-controls/view-models/office-form-control.view-model';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { EnquiryDeliveryType, EnquiryType } from './data/enquiry.enums';
import type { DocumentEnquiryModel } from './data/models/document-enquiry.model';
import { EnquiryModuleOptions } from './enquiry.options';

/** Dictionaries for the codes in an enquiry. */
interface Names {
  types: DictionaryBaseModel[];
  deliveries: DictionaryBaseModel[];
  offices: PickableOffice[];
}

/** The details of an enquiry. */
@Component({
  selector: 'app-enquiry-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class EnquiryRequestComponent implements OnDestroy {
  rows: DetailRow[] = [];
  private _reading?: Subscription;

  constructor(
    private readonly _dictionaries: DictionaryService,
    private readonly _offices: AtmBaseService,
  ) {}

  /**
   * Each new claim cancels the reading for the one before. Otherwise a late answer could replace
   * the new rows with those of the old claim.
   */
  @Input({ required: true }) set claim(claim: DocumentEnquiryModel) {
    this.rows = describe(claim, { types: [], deliveries: [], offices: [] });
    this._reading?.unsubscribe();
    // Emits once all three lists are there. The offices are requested only when the paper is
    // collected at one; otherwise an empty list takes their place, and the row for the office gets
    // no value.
    this._reading = forkJoin({
      types: orNone(this._dictionaries.getDictionary(DictionaryTypes.request_type)),
      deliveries: orNone(this._dictionaries.getDictionary(DictionaryTypes.request_delivery_type)),
      offices: isForOffice(claim) ? orNone(this._offices.getAtm({ abs: 1 })) : of([]),
    }).subscribe((names) => (this.rows = describe(claim, names)));
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }
}

/** Every enquiry contains an office, but it only matters if the user collects the paper there. */
const isForOffice = ({ AccBranchId, ResponseType }: DocumentEnquiryModel) =>
  Boolean(AccBranchId) && String(ResponseType) === EnquiryDeliveryType.PaperAtOffice;

/** If a dictionary can't be read, the rows that need it are left out. */
function orNone<T>(list: Observable<T[]>): Observable<T[]> {
  // Applied to each list before `forkJoin`, because a failure inside it would discard the other
  // lists too.
  return list.pipe(catchError(() => of([])));
}

/**
 * Called with empty lists first and with the loaded ones later, so each lookup has to cope with
 * finding nothing.
 */
function describe(claim: DocumentEnquiryModel, { deliveries, offices, types }: Names): DetailRow[] {
  const { AccBranchId, ExecuteInfo, Id, RequestDocDate, RequestDocNumber, RequestTypeCode, ResponseType } = claim;
  const type = types.find(({ Code }) => Code === RequestTypeCode);
  // Both codes are compared as texts, so 12 matches '12'. A claim without AccBranchId comes with
  // no offices, so a missing code is never matched.
  const office = offices.find(({ AbsCode }) => String(AbsCode) === String(AccBranchId));
  const { showFiles } = EnquiryModuleOptions.Instance.getSettings(RequestTypeCode);
  // Depends on the type found in the dictionary, so this row has no value in the first pass or
  // when the dictionary can't be read.
  const showDocDateAndType = type?.Code === EnquiryType.DocumentCopies && RequestDocDate && RequestDocNumber;
  return [
    ['Наименование справки', type?.Name],
    ['Ответ банка', ExecuteInfo || undefined],
    ...claim.describe(),
    ['Способ получения', deliveries.find(({ Code }) => Code === ResponseType)?.Name],
    ['Отделение банка', office && [office.Objname, office.Addr].filter(Boolean).join(', ')],
    ['Приложенные документы', showFiles && Id ? { filesByDocumentId: Id } : undefined],
    [
      'Номер документа, Дата документа',
      showDocDateAndType ? `${RequestDocNumber}, ${formatDateTostring(readBankDate(RequestDocDate))}` : undefined,
    ],
  ];
}
