/*
 * Changes a contact of the organisation in two steps: submit() sends the new contact and keeps the
 * id from the answer inside confirm, and submitCode() uses confirm to send the code. Both go
 * through _run(), which maintains the sending flag and turns failures into ordinary results. The
 * outcome is put into flags and texts that the dialogs component reads. Before that, ngOnInit()
 * reads the organisation and the employee, whose signing rights decide what the final message
 * says. EmailChangeComponent inherits this course and replaces the form and the request body.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { FormBuilder, FormControl, FormRecord, ValidatorFn, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, finalize, forkJoin, Observable, of, Subject, takeUntil } from 'rxjs';

import { filledIn } from 'corvane/core/forms/validation/filled-in';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { Reading } from 'corvane/core/http-requests/reading';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import type { Subject as ClaimSubject } from 'corvane/document/kinds/signing-terms';
import { CustomInputComponent } from 'corvane/form-controls/components/text/custom-input.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { FormatPhoneNumberPipe } from 'corvane/shared/pipes/format-phone-number.pipe';
import { EmployeeSignCodeEnum } from 'corvane/user/models/employee-sign-code.enum';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { SignatureTypeEnum } from 'corvane/user/models/signature-type.enum';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ContactChangeDialogsComponent } from './contact-change-dialogs.component';

/**
 * Which optional fields are filled depends on applicationType: 'email' comes with newEmailRko
 * alone, 'phone' with newPhoneRko and the four fields about the person.
 */
export interface ContactChangeDto {
  applicationType: 'phone' | 'email';
  newEmailRko?: string;
  newPhoneRko?: string;
  lastName?: string;
  firstName?: string;
  patronymic?: string;
  position?: string;
}

type Confirm = (code: string) => Observable<OperationFunctionResultModel>;

/** Changes the organisation's phone number on the bank's record, with the person who answers it. */
@Component({
  selector: 'phone-change',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContactChangeDialogsComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomInputComponent,
    FormatPhoneNumberPipe,
    KeyValueComponent,
    PageComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
  ],
  templateUrl: './phone-change.component.html',
  styleUrl: '../settings-form.scss',
})
export class PhoneChangeComponent implements OnInit, OnDestroy {
  /**
   * The initialiser calls a method that a subclass overrides, so the override runs before the
   * subclass has its own fields. It also needs _formBuilder, so the constructor's parameters must
   * be assigned ahead of the fields.
   */
  readonly form = this._createForm();
  readonly contacts = new Reading(() => forkJoin([this._userService.getOrganization(), this._userService.getEmployee()]), {
    show: ([organization, { FullName, SignatureTypeName, SignCode }]) => {
      this.organization = organization;
      // Only applicationType is taken from the request, so a subclass states its kind of contact
      // in one place. The form may still be empty at this point.
      this.about = { of: FullName, act: this._getRequest().applicationType };
      this.isPartialSign = SignCode !== EmployeeSignCodeEnum.VLM_CHARTER_SIGN;
      // With VLM_CHARTER_SIGN both flags are false. With another code, or none, isPartialSign is
      // true, and needsOthers depends on the signature: false for Single, true for Second or a
      // missing one.
      this.needsOthers = this.isPartialSign && SignatureTypeName !== SignatureTypeEnum.Single;
    },
    isFixed: true,
  });
  organization?: OrganizationInfoModel;
  readonly claimTypes = [DocumentTypes.change_contact_rko];
  /** While the user's last claim for this contact waits, there can't be another one. */
  about: Partial<ClaimSubject> = {};
  /** The claim doesn't go to the bank with the code: only those who sign by the charter send it at once. */
  isPartialSign = true;
  /** Others have to sign it, too. Not so for those who sign alone, but by order. */
  needsOthers = true;
  /** The error in the modal for the code. */
  errorText = '';
  /**
   * Bound to the id of the last accepted request. It is unset until submit() has succeeded once,
   * and submitCode() does nothing before that.
   */
  confirm?: Confirm;
  showModal = false;
  showAlert = false;
  alertText = '';
  showSuccessAlert = false;
  /** 1 shows the current contact, 2 the form. */
  currentPage = 1;
  sending = false;

  protected readonly _destroyed = new Subject<void>();

  constructor(
    protected readonly _userService: UserCorporateService,
    protected readonly _formBuilder: FormBuilder,
    protected readonly _router: Router,
  ) {}

  ngOnInit(): void {
    this.contacts.read();
  }

  /**
   * Ends the handling of a request that is still running, so its answer no longer opens a dialog.
   */
  ngOnDestroy(): void {
    this._destroyed.next();
    this._destroyed.complete();
  }

  submit(): void {
    // A submit event and a click may both lead here; the sending flag lets only the first one
    // through.
    if (this.form.invalid || this.sending) return;
    this.errorText = '';
    this._run(this._userService.postChangeContactRko(this._getRequest()), ({ ErrorModel: error, Result }) => {
      // A refused request leaves showModal alone, so the code is asked for only when there is a
      // request to confirm.
      if (error) return this._alert(error);
      const id = Number(Result?.id);
      this.confirm = (code) => this._userService.putConfirmChangeContactRko(id, code);
      this.showModal = true;
    });
  }

  submitCode(code: string): void {
    // confirm isn't cleared by a wrong code, so another attempt goes to the same request id.
    if (!this.confirm || this.sending) return;
    this.errorText = '';
    this._run(this.confirm(code), ({ ErrorModel: error }) => {
      if (error) this._refuseCode(error);
      else this._finish();
    });
  }

  goToClaims(): void {
    this.showSuccessAlert = false;
    void this._router.navigate(['/cabinet/documents'], { queryParams: { selectedTab: 'claims' } });
  }

  protected _createForm(): FormRecord<FormControl<string>> {
    const { maxLength, pattern } = Validators;
    return this._formBuilder.record({
      phone: this._text(filledIn, pattern(/^7?\d{10}$/)),
      lastName: this._text(filledIn, maxLength(60)),
      firstName: this._text(filledIn, maxLength(60)),
      patronymic: this._text(maxLength(60)),
      position: this._text(filledIn, maxLength(100)),
    });
  }

  /**
   * Ten digits get a 7 in front: 4951234567 becomes 74951234567. Eleven digits already start with
   * 7, as the form's pattern demands, and stay as they are. The remaining controls are spread into
   * the body, so their names must match the fields of ContactChangeDto.
   */
  protected _getRequest(): ContactChangeDto {
    const { phone, ...person } = this.form.getRawValue();
    return { applicationType: 'phone', newPhoneRko: phone.length === 10 ? `7${phone}` : phone, ...person };
  }

  /**
   * A non-nullable control goes back to '' on reset and not to null, so the values can be used as
   * strings without a check.
   */
  protected _text(...rules: ValidatorFn[]): FormControl<string> {
    return this._formBuilder.nonNullable.control('', rules);
  }

  private _refuseCode({ ErrorText, LeftAttempts }: ErrorModel): void {
    // A missing LeftAttempts gives NaN, and NaN <= 0 is false, so the modal stays open with the
    // error, as it does for '2'. Only a number such as '0' closes it.
    const left = parseInt(String(LeftAttempts), 10);
    if (left <= 0) {
      // No attempts are left, so the request has ended: a new one gets a new code.
      this.showModal = false;
      this._alert({ ErrorText });
    } else this.errorText = ErrorText || ErrorModel.EmptyErrorText;
  }

  private _finish(): void {
    this.showModal = false;
    this.showSuccessAlert = true;
    // The values have been sent, so the form no longer counts as edited.
    this.form.markAsPristine();
    // If no further signatures are needed, the contact may already have changed, and the user page shows it.
    if (!this.isPartialSign) this._userService.getOrganization(true).subscribe({ error: () => undefined });
  }

  /**
   * Takes a bare text as well as a whole error, as _refuseCode() has only the text to pass on. An
   * empty text is replaced by the general one, so the alert isn't blank.
   */
  private _alert({ ErrorText }: Pick<ErrorModel, 'ErrorText'>): void {
    this.alertText = ErrorText || ErrorModel.EmptyErrorText;
    this.showAlert = true;
  }

  /**
   * A failed call is turned into a result with an error, so done has one path for a refusal and
   * for a broken connection. sending is still true while done runs and is reset when the request
   * completes or the page is destroyed. A call of submit() or submitCode() from within done would
   * therefore return at once.
   */
  private _run<T>(request: Observable<OperationFunctionResultModel<T>>, done: (result: OperationFunctionResultModel<T>) => void): void {
    this.sending = true;
    request
      .pipe(
        catchError((failure) => of(new OperationFunctionResultModel<T>().error(ErrorModel.safeCast(failure)))),
        finalize(() => (this.sending = false)),
        takeUntil(this._destroyed),
      )
      .subscribe(done);
  }
}
