import { ChangeDetectorRef, Directive, ElementRef, inject, OnDestroy, OnInit } from '@angular/core';
import type { Subscription } from 'rxjs';

import { DraftPage, Drafts, KeptForm } from './drafts';

/**
 * Shows a form that outlives it: `Drafts` keeps the view model while its user looks elsewhere. So whatever belongs to the form stands
 * there, and what is done for it on the screen in `follow`.
 *
 * `ngOnInit` makes the form, or reads what it has to know and then makes it, with `open`. It runs again when the user comes back to a
 * page that has stayed alive. A whole page has a richer base, `KeptFormPage`; a part of one puts `[noteChoices]` around its fields.
 */
@Directive()
export abstract class FormKeeper<TForm extends KeptForm> implements DraftPage, OnInit, OnDestroy {
  /** The form, once it can be filled in. */
  Model?: TForm;

  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly _drafts = inject(Drafts);
  private _following?: Subscription;
  private readonly _view = inject(ChangeDetectorRef);

  constructor() {
    this._drafts.addPage(this);
  }

  /** The user is on this page. */
  protected get isHere(): boolean {
    return this._drafts.isHere(this);
  }

  abstract ngOnInit(): void;

  ngOnDestroy(): void {
    this._following?.unsubscribe();
    this._drafts.removePage(this);
  }

  comeBack(): void {
    if (this.Model && !this._drafts.has(this.Model)) this.clear();
    this.ngOnInit();
  }

  /** Shows the form that waits for its user here, or a new one. */
  protected open(make: () => TForm): void {
    if (!this.resume()) this.show(make());
  }

  /** Shows the form that waits for its user here, if any. */
  protected resume(): boolean {
    const waiting = this._drafts.find(this) as TForm | undefined;
    if (waiting !== this.Model) this.clear();
    if (waiting && !this.Model) this.show(waiting);
    return !!waiting;
  }

  /** The page shows this form from now on. */
  protected show(form: TForm): void {
    this._following?.unsubscribe();
    this.Model = form;
    this._drafts.show(form, this);
    this._following = this.follow(form);
  }

  /** What the page does for the form as long as it shows it. */
  protected follow(_form: TForm): Subscription | undefined {
    return undefined;
  }

  /** The form gives way to another one, whatever has been typed. */
  protected beginAnew(): void {
    if (this.Model) this._drafts.end(this.Model);
    this.clear();
    this.ngOnInit();
  }

  /** The kit doesn't draw pages that are hidden: the fields of the former form have yet to go. */
  protected clear(): void {
    this._following?.unsubscribe();
    if (!this.Model) return;
    this.Model = undefined;
    this._view.detectChanges();
  }
}
