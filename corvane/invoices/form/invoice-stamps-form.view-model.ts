/*
 * Keeps the checkboxes for the images printed on a document and converts between their values and
 * the document's visibility flags. The constructor builds the controls at once, fromModel ticks
 * them from a document, and updateModel writes them back. isActive$ tells subscribers that a
 * loaded document had at least one of them on.
 */
import { BehaviorSubject } from 'rxjs';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import type { InvoiceModel } from '../invoice.model';

type InvoiceStamps = Pick<InvoiceModel, 'IsLogoVisible' | 'IsStampVisible' | 'IsSignVisible' | 'IsBuhSignVisible'>;

/**
 * The same names create, fill and read the controls, so they are kept in one place.
 */
const controlNames = {
  isLogoChoosen: 'IsLogoChoosen',
  isStampChoosen: 'IsStampChoosen',
  isSignChoosen: 'IsSignChoosen',
  isBuhSignChoosen: 'IsBuhSignChoosen',
} as const;

/** The company's logo, stamp and signatures that the bank prints on an invoice or an act. */
export class InvoiceStampsFormViewModel extends FormBaseViewModel<InvoiceStamps, (typeof controlNames)[keyof typeof controlNames]> {
  /** The document was opened with some of them switched on. */
  readonly isActive$ = new BehaviorSubject(false);

  constructor(readonly isInvoice: boolean) {
    super(() => ({ IsLogoVisible: false, IsStampVisible: false, IsSignVisible: false, IsBuhSignVisible: false }));
    // isInvoice is assigned only after super() returns, and getControls reads it, so the controls
    // are built here.
    this.initialize();
  }

  override getControls(): FormControlViewModel[] {
    const create = (name: string, label: string) => new CheckboxFormControlViewModel(name, false, { required: false, label });
    return [
      create(controlNames.isLogoChoosen, 'Логотип'),
      create(controlNames.isStampChoosen, 'Печать::stamp'),
      create(controlNames.isSignChoosen, 'Подпись руководителя'),
      ...(this.isInvoice ? [create(controlNames.isBuhSignChoosen, 'Подпись бухгалтера')] : []),
    ];
  }

  override fromModel({ IsBuhSignVisible, IsLogoVisible, IsSignVisible, IsStampVisible }: InvoiceStamps): void {
    this.setFormValue(controlNames.isLogoChoosen, IsLogoVisible, true, false);
    this.setFormValue(controlNames.isStampChoosen, IsStampVisible, true, false);
    this.setFormValue(controlNames.isSignChoosen, IsSignVisible, true, false);
    this.setFormValue(controlNames.isBuhSignChoosen, IsBuhSignVisible, true, false);
    // Only switched on here, not off: a document without any of them leaves the earlier value.
    if (IsLogoVisible || IsStampVisible || IsSignVisible || IsBuhSignVisible) this.isActive$.next(true);
  }

  override updateModel(stamps: InvoiceStamps): void {
    // Boolean turns an empty value into false, so the document gets a definite flag.
    stamps.IsLogoVisible = Boolean(this.getFormValue(controlNames.isLogoChoosen));
    stamps.IsStampVisible = Boolean(this.getFormValue(controlNames.isStampChoosen));
    stamps.IsSignVisible = Boolean(this.getFormValue(controlNames.isSignChoosen));
    stamps.IsBuhSignVisible = Boolean(this.getFormValue(controlNames.isBuhSignChoosen));
  }
}
