import { Directive, ElementRef, Input, OnChanges, SimpleChanges } from '@angular/core';
import { AbstractControl } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { describeWrongField } from 'corvane/form-controls/view-models/describe-wrong-field';
import { SharedModuleOptions } from './shared-module.options';

export interface CheckedForm {
  readFields(): Map<AbstractControl, unknown>;
  /** Why the form can't be sent, where no field can tell. Its page says that itself. */
  readonly obstacle?: string;
}

const invalidFields = '.form__control .ng-invalid';
/** The other ways in which a page says what is wrong: a red field without an input, such as that for files, or a text of its own. */
const otherMarks = '.control.is-wrong, [role="alert"], .alert_error';
/** A page may open the wrong line of a list in a sheet, which lies outside it. */
const markInSheet = '[role="dialog"] .control.is-wrong';

/**
 * Scrolls to the first invalid field of a form after a failed submit and gives it the focus. When nothing on the screen is marked, a notice
 * names the wrong field.
 */
@Directive({ selector: '[scrollAndFocusToFirstInvalidField]' })
export class ScrollAndFocusToFirstInvalidFieldDirective implements OnChanges {
  /** Any value that changes with each failed submit. */
  @Input() invalidSubmitted?: unknown;
  /** The form that is submitted, with the fields that aren't drawn. */
  @Input() checkedForm?: CheckedForm;

  constructor(
    private readonly _host: ElementRef<HTMLElement>,
    private readonly _modals: IModalService,
    private readonly _translate: TranslateService,
  ) {}

  /** Waits until the page has been drawn, as the focus changes how a field looks. */
  ngOnChanges(changes: SimpleChanges): void {
    const change = changes['invalidSubmitted'];
    if (change && (this.invalidSubmitted || !change.firstChange)) void Promise.resolve().then(() => this._showWrong());
  }

  private _showWrong(): void {
    const fields = this._find(invalidFields);
    const [mark] = this._find(otherMarks);
    // The focus goes to the input or button inside a select or a picker.
    if (fields.length) (fields[0].querySelector<HTMLElement>('input, textarea, button') ?? fields[0]).focus();
    const place = fields[0] ?? mark;
    if (place) {
      place.style.scrollMarginTop = `${SharedModuleOptions.Instance.ShiftForScrollToFirstInvalidField}px`;
      place.scrollIntoView({ block: 'center', behavior: 'smooth' });
    }
    // A read-only field shows no error.
    if (!mark && fields.every((field) => field.closest('.is-readonly'))) this._nameWrongField();
  }

  /** A submit touches the fields that it has checked, so those of later steps aren't named. */
  private _nameWrongField(): void {
    if (!this.checkedForm || this.checkedForm.obstacle || document.querySelector(markInSheet)) return;
    const wrong = [...this.checkedForm.readFields().keys()].find(({ invalid, touched }) => invalid && touched);
    if (wrong) this._modals.showWarning(describeWrongField(wrong, this._translate));
  }

  private _find(selector: string): HTMLElement[] {
    return [...this._host.nativeElement.querySelectorAll<HTMLElement>(selector)];
  }
}
