/*
 * Binds one ClaimFormViewModel to many field components and moves a Claim in and out of it.
 * fromModel fills the form, and a valid submit stores the result of toModel, which is printed as
 * JSON and can be loaded back. An invalid submit marks the fields as touched and raises a counter
 * that is passed to the scrolling wrapper. The template looks fields up by name in ControlsMap, so
 * those names have to match the ones in the view model.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { delay, of } from 'rxjs';

import { Claim, ClaimFormViewModel, createClaim } from 'corvane/core/forms/base/claim-form.testing';
import { ScrollToControlModule } from 'corvane/core/forms/scroll-to-control/scroll-to-control.module';
import { AddressSuggestionService } from 'corvane/form-controls/components/autocomplete/address-suggestion.service';
import { KwFormControlsMobileModule } from 'corvane/form-controls/kw-form-controls-mobile.module';
import { FileUploadViewModel } from 'corvane/form-controls/view-models/file-upload.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SliderRangeControlViewModel } from 'corvane/form-controls/view-models/slider-range-control.view-model';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';

/**
 * The query is ignored: one and the same address comes back 300 ms after each request.
 */
const addresses = {
  find: () => of([{ value: 'г Москва, ул Тверская, д 1', data: { street: 'ул Тверская', house: '1' } }]).pipe(delay(300)),
};

/** Chosen items and files are shown by their names. */
function getName(value: unknown): unknown {
  // A File keeps its name and size in prototype getters, which JSON.stringify skips, so without
  // this line it would be printed as {}.
  if (value instanceof File) return value.name;
  if (value instanceof FileUploadViewModel) return value.FullName;
  // Everything else goes through unchanged, arrays included. JSON.stringify then visits the items
  // of an array one by one, so a list of files still ends up as a list of names.
  return value instanceof SelectItemModel ? value.Name : value;
}

/** A form with every kind of field, which can be filled in, cleared, restored and submitted as on a real page. */
@Component({
  selector: 'every-field-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwFormControlsMobileModule, KwUiButtonComponent, ReactiveFormsModule, ScrollToControlModule],
  providers: [{ provide: AddressSuggestionService, useValue: addresses }],
  template: `
    <div class="actions">
      <kw-ui-button size="s" type="tertiary" (onClick)="form.fromModel(createClaim())">Заполнить</kw-ui-button>
      <kw-ui-button size="s" type="tertiary" (onClick)="form.reset()">Очистить</kw-ui-button>
      <kw-ui-button size="s" type="tertiary" [enabled]="!!submitted" (onClick)="restore()">Вернуть</kw-ui-button>
    </div>
    @let fields = form.ControlsMap;
    @let group = form.Form;
    <scroll-to-control scrollAndFocusToFirstInvalidField [invalidSubmitted]="failedSubmits">
      <kw-form-group isFirst>
        <text-control [model]="fields['Name']" [form]="group" />
        <text-control [model]="fields['Phone']" [form]="group" />
        <textarea-control [showSymbolsCount]="true" [model]="fields['Purpose']" [form]="group" />
        <textarea-prefill-control [model]="fields['Basis']" [form]="group" />
        <amount-control [model]="fields['Amount']" [form]="group" />
        <select-control [model]="fields['Kind']" [form]="group" />
        <select-control [model]="fields['Token']" [form]="group" />
        <select-product-control [model]="fields['Account']" [form]="group" />
        <multiselect-product-control [model]="fields['Accounts']" [form]="group" />
        <select-control [model]="fields['Commission']" [form]="group" />
        <string-autocomplete-input-control [model]="fields['City']" [form]="group" />
        <autocomplete-input-dadata-control-mobile [model]="fields['Address']" [form]="group" />
        <string-autocomplete-input-control [model]="fields['Payee']" [form]="group" />
        <checkbox-control [model]="fields['Agreed']" [form]="group" />
        <switch-toggle-control [model]="fields['Urgent']" [form]="group" />
        <radio-button-control [model]="fields['Side']" [form]="group" />
        <date-picker-control [model]="fields['Date']" [form]="group" />
        <date-range-picker-control [model]="fields['Period']" [form]="group" />
        <kw-form-control-container class="form__control" [model]="fields['Time']">
          <input type="time" aria-label="Время" [formControl]="fields['Time'].Control" />
        </kw-form-control-container>
        <slider-control [model]="fields['Sum']" [form]="group" />
        <kw-form-control-container class="form__control" [model]="fields['Range']">
          <slider-range [options]="range.Options" [formControl]="range.Control" />
        </kw-form-control-container>
        <range-slider-control [model]="fields['Term']" [form]="group" />
        <file-uploader-control [model]="fields['Files']" [form]="group" />
        <file-uploader-control [model]="fields['Contracts']" [form]="group" />
        <controls-counter-control [model]="form.ControlCounter" />
      </kw-form-group>
    </scroll-to-control>
    <kw-ui-button fullSize (onClick)="submit()">Отправить</kw-ui-button>
    @if (submitted) {
      <pre role="status">{{ write(submitted) }}</pre>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-4) var(--page-padding) var(--space-8);
    }

    .actions {
      display: flex;
      gap: var(--space-2);
      margin-bottom: var(--space-4);
    }

    input {
      width: 100%;
      min-height: var(--touch-target);
      padding: 0 var(--space-4);
      background: var(--surface);
      border: 1px solid var(--border-strong);
      border-radius: var(--radius-m);
    }

    controls-counter-control {
      display: block;
      margin-bottom: var(--space-4);
    }

    pre {
      margin-top: var(--space-4);
      overflow: auto;
      font: var(--font-caption);
    }
  `,
})
export class EveryFieldShowcaseComponent {
  /**
   * Has to stay above range, as field initialisers run in order and range is taken from this form.
   */
  protected readonly form = new ClaimFormViewModel();
  /**
   * The slider is bound to its Options and Control directly, so it needs the concrete view model
   * type. The assertion holds as long as the form has a control named Range.
   */
  protected readonly range = this.form.getControl<SliderRangeControlViewModel>('Range')!;
  /**
   * A template can reach only members of the class, so the imported function is exposed as a
   * field. The fill button calls it on each click and so loads the result of a new call.
   */
  protected readonly createClaim = createClaim;
  /**
   * Undefined until the first valid submit, which keeps the restore button disabled and the output
   * hidden. Clearing the form or failing a later submit does not touch it, so the last valid claim
   * can still be brought back.
   */
  protected submitted?: Claim;
  /**
   * A counter rather than a flag, because Angular passes an input on only when its value changes.
   * Two failed submits in a row give 1 and then 2; a flag would stay true and the second one would
   * go unnoticed.
   */
  protected failedSubmits = 0;

  protected submit(): void {
    // In Angular valid is also false while an asynchronous validator is still running, so a submit
    // at that moment takes the failure path.
    if (this.form.Form.valid) {
      this.submitted = this.form.toModel();
      return;
    }
    // Fields the user never visited are marked too, so that a submit treats them like the visited
    // ones.
    this.form.markAsTouched();
    this.failedSubmits++;
  }

  protected write(claim: Claim): string {
    // The replacer is first called with an empty key for the claim itself, which is returned as it
    // is. Array items come with keys such as "0", a non-empty and therefore truthy string, so the
    // first item is converted like the rest. Dates arrive here already turned into strings by
    // their toJSON.
    return JSON.stringify(claim, (key, value) => (key ? getName(value) : value), 2);
  }

  protected restore(): void {
    // The button is disabled without a claim, but the check is still needed to narrow the optional
    // field to Claim.
    if (this.submitted) this.form.fromModel(this.submitted);
  }
}
