/*
 * Opens a modal form for adding or editing a recipient, and asks for confirmation before deleting
 * one. Adding and editing share one path, which differs only in whether a person is passed. The
 * modal's component gets the manager, saves through it and emits the saved entry, which is handed
 * to the calling form before the window closes. Deletion goes to the dictionary service directly.
 */
import { Injectable, Type } from '@angular/core';
import { filter, switchMap, take, takeUntil } from 'rxjs';

import { RecipientForm } from 'corvane/claims/cash-order/form/cash-recipient';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { RecipientModel } from 'corvane/dictionary/recipient.model';
import { RecipientActionService } from 'corvane/dictionary/services/recipient-action.service';
import { RecipientFormManagerService } from './recipient-form-manager.service';
import { RecipientFormMobileComponent } from './recipient-form-mobile.component';

/** Lets the user add and edit the people who handle the company's cash. The form that has opened this chooses the saved person. */
@Injectable()
export class AppRecipientActionService extends RecipientActionService {
  constructor(
    private readonly _modals: IModalService,
    private readonly _dictionary: DictionaryService,
    private readonly _manager: RecipientFormManagerService,
  ) {
    super();
  }

  protected override create(modalComponent?: Type<unknown>, form?: RecipientForm): void {
    this._edit(modalComponent, undefined, form);
  }

  protected override update(modalComponent?: Type<unknown>, person?: RecipientModel, form?: RecipientForm): void {
    // Without a person nothing opens, since `_edit` would take the missing person for a new entry.
    if (person) this._edit(modalComponent, person, form);
  }

  protected override delete(person?: RecipientModel): void {
    if (!person) return;
    this._modals
      .ask({ title: 'Удалить из списка?', text: escapeHtml(person.RecipientFullName), yes: 'Удалить' })
      .pipe(
        filter(Boolean),
        switchMap(() => this._dictionary.deleteRecipientInfo(person)),
      )
      .subscribe({
        // An unsuccessful deletion arrives as an ordinary result and not as a stream error, so
        // both handlers are needed to show it.
        next: ({ ErrorModel, IsSuccess }) => !IsSuccess && this._modals.showError(ErrorModel),
        error: (error) => this._modals.showError(error),
      });
  }

  private _edit(modalComponent?: Type<unknown>, person?: RecipientModel, form?: RecipientForm): void {
    const container = this._modals.showModal((modalComponent ?? RecipientFormMobileComponent) as Type<RecipientFormMobileComponent>);
    const { instance } = container.InnerComponent;
    // The component gets the manager from here and not by injection, so this must come before
    // anything that reads or saves. Without a calling form the last argument is undefined, and the
    // component's default of false applies.
    instance.initialize(this._manager, person, form?.Recipient.isContributor);
    // Whichever comes first, a save or the closing of the window, ends the subscription, so the
    // calling form takes at most one entry per window.
    instance.submit.pipe(take(1), takeUntil(container.onClose)).subscribe((saved: RecipientModel) => {
      form?.Recipient.take(saved);
      container.close();
    });
    instance.cancel.pipe(take(1), takeUntil(container.onClose)).subscribe(() => container.close());
    void container.open();
  }
}
