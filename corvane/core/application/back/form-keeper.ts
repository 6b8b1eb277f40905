import { ChangeDetectorRef, Directive, ElementRef, inject, OnDestroy, OnInit } from '@angular/core';
import type { Subscription } from 'rxjs';

import { DraftPage, Drafts, KeptForm } from './drafts';
import { OpenPage } from './open-page';

/**
 * A component whose form outlives it: `Drafts` keeps the view model while the user is on another page. So what belongs to the form stands
 * in the view model, and what the component does for it in `follow`.
 *
 * For a whole page use the richer base `KeptFormPage`; a part of a page puts `[noteChoices]` around its fields.
 */
@Directive()
export abstract class FormKeeper<TForm extends KeptForm> implements DraftPage, OnInit, OnDestroy {
  /** The form, once it can be filled in. */
  Model?: TForm;

  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly _drafts = inject(Drafts);
  protected readonly _page = new OpenPage();
  private _following?: Subscription;
  private readonly _view = inject(ChangeDetectorRef);

  constructor() {
    this._drafts.addPage(this);
  }

  /** Makes the form by `open`, after reading what it needs. Called again when the user comes back to a page that has stayed alive. */
  abstract begin(): void;

  ngOnInit(): void {
    this.begin();
  }

  ngOnDestroy(): void {
    this._following?.unsubscribe();
    this._drafts.removePage(this);
  }

  comeBack(): void {
    if (this.Model && !this._drafts.has(this.Model)) this.clear();
    this.begin();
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

  /** The page's own subscriptions to the form. They end when the page shows another form. */
  protected follow(_form: TForm): Subscription | undefined {
    return undefined;
  }

  /** Drops the form, with all that has been typed, and begins a new one. */
  protected beginAnew(): void {
    if (this.Model) this._drafts.end(this.Model);
    this.clear();
    this.begin();
  }

  /** Redraws at once, as the kit doesn't draw hidden pages: the fields of the former form would stay. */
  protected clear(): void {
    this._following?.unsubscribe();
    if (!this.Model) return;
    this.Model = undefined;
    this._view.detectChanges();
  }
}
