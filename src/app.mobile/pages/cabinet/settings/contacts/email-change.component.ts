/*
 * Takes over the course of the phone change, from the request through the code to the final
 * message, and puts in its own template, form and request body. The base class calls both
 * overrides: _createForm() while the object is still being built, and _getRequest() on submit as
 * well as after the contacts have been read.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, FormRecord, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { filledIn } from 'corvane/core/forms/validation/filled-in';
import { CustomInputComponent } from 'corvane/form-controls/components/text/custom-input.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { UnlessAwaitedComponent } from 'src/app.mobile/custom.module/claims/unless-awaited.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ContactChangeDialogsComponent } from './contact-change-dialogs.component';
import { ContactChangeDto, PhoneChangeComponent } from './phone-change.component';

const address = /^[a-z0-9_.-]+@([a-z0-9_-]+\.)+[a-z0-9_-]{2,4}$/i;

/** Changes the organisation's e-mail address on the bank's record. */
@Component({
  selector: 'email-change',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContactChangeDialogsComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomInputComponent,
    KeyValueComponent,
    PageComponent,
    TranslatePipe,
    UnlessAwaitedComponent,
  ],
  template: `
    <app-page isForm title="Изменить email" urlBack="/cabinet/user" [of]="contacts">
      <app-container-with-shadow>
        <unless-awaited [types]="claimTypes" [about]="about">
          <form (submit)="$event.preventDefault(); submit()">
            <app-key-value key="Email организации" [value]="organization?.EmailRKO || '—'" />
            <app-custom-input isLiteral label="Новый email" inputMode="email" [maxLength]="255" [control]="form.controls['email']" />
            <app-custom-button [disabled]="form.invalid || sending" [loading]="sending" (click)="submit()">{{
              'Получить код' | translate
            }}</app-custom-button>
          </form>
        </unless-awaited>
      </app-container-with-shadow>
    </app-page>
    <contact-change-dialogs [page]="this" />
  `,
  styleUrl: '../settings-form.scss',
})
export class EmailChangeComponent extends PhoneChangeComponent {
  /**
   * This runs from a field initialiser of the base class, so it can't use fields declared in this
   * class. filledIn is needed beside the pattern, because Validators.pattern accepts an empty
   * text.
   */
  protected override _createForm(): FormRecord<FormControl<string>> {
    return this._formBuilder.record({ email: this._text(filledIn, Validators.pattern(address)) });
  }

  /**
   * The base class also takes applicationType from here for its about field, when the form is
   * still empty, so this must work without an address.
   */
  protected override _getRequest(): ContactChangeDto {
    return { applicationType: 'email', newEmailRko: this.form.getRawValue()['email'] };
  }
}
