import { Directive, OnDestroy } from '@angular/core';
import { finalize, Observable, of, Subject, takeUntil, tap } from 'rxjs';

import { EntitledPersonModel } from './entitled-person.model';
import { EntitledPersonFormViewModel } from './entitled-person-form.view-model';
import { EntitledPersonsService } from './entitled-persons.service';

/** Creates a contact person, or edits the one whose id it has. */
@Directive()
export class EntitledPersonFormBaseComponent implements OnDestroy {
  /** Empty when a person is created. */
  personId = '';
  /** There once the person is known. */
  form?: EntitledPersonFormViewModel;
  saving = false;

  protected readonly _destroyed = new Subject<void>();

  constructor(protected readonly _persons: EntitledPersonsService) {}

  get canSave(): boolean {
    return !this.saving && Boolean(this.form?.Form.valid);
  }

  ngOnDestroy(): void {
    this._destroyed.next();
    this._destroyed.complete();
    this.form?.unsubscribeFromChanges();
  }

  /** Fails when the person can't be read. */
  protected _open(personId = ''): Observable<unknown> {
    this.personId = personId;
    const person = personId ? this._persons.getEntitledPerson(personId) : of(new EntitledPersonModel());
    return person.pipe(
      tap((known) => (this.form = new EntitledPersonFormViewModel(known))),
      takeUntil(this._destroyed),
    );
  }

  /** Yields the person's id. */
  protected _save(form: EntitledPersonFormViewModel): Observable<string> {
    this.saving = true;
    return this._persons.saveEntitledPerson(form.toModel()).pipe(
      tap((id) => (this.personId = id)),
      finalize(() => (this.saving = false)),
      takeUntil(this._destroyed),
    );
  }
}
