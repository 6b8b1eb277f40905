/*
 * Builds a form from the `model` input, then replaces `model` and emits it through `modelChange`
 * on each change, so a parent can bind it two-way. The form is built once: a later input value
 * does not reach it.
 */
import { Directive, EventEmitter, Input, OnDestroy, OnInit, Output } from '@angular/core';
import { Subscription } from 'rxjs';

import { SettingModel, SettingViewModel } from './setting.view-model';

/** Edits a setting in place: every change goes out as a new model. */
@Directive()
export class SettingsBaseComponent implements OnInit, OnDestroy {
  @Input({ required: true }) model!: SettingModel;
  @Output() readonly modelChange = new EventEmitter<SettingModel>();
  @Output() readonly passwordChange = new EventEmitter<void>();
  @Output() readonly pinCodeChange = new EventEmitter<void>();

  viewModel!: SettingViewModel;

  private _changes?: Subscription;

  ngOnInit(): void {
    // Inputs are not yet set in the constructor, so the form is built here.
    this.viewModel = new SettingViewModel(this.model);
    this._changes = this.viewModel.Form.valueChanges.subscribe(() => {
      this.model = this.viewModel.getModel();
      this.modelChange.emit(this.model);
    });
  }

  ngOnDestroy(): void {
    this._changes?.unsubscribe();
  }
}
