/*
 * Switches between showing a product's name and editing it, and saves the new name through
 * changeAlias. The form doubles as the state: edit is true exactly while a form exists, whether
 * the parent set the input or toggle did. save takes the name from the form and, after the bank's
 * answer, updates the model, emits renamed and leaves the edit mode.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnDestroy, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize, Subject, takeUntil } from 'rxjs';

import { RenameExecutorFormViewModel } from 'corvane/core/forms/search/rename-executor-form.view-model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ProductTypes } from 'corvane/products/core/models/product-types.enum';
import { ProductService } from 'corvane/products/core/product.service';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { RenameExecutorViewModel } from './rename-executor.view-model';

/** The name of a product, with a field to change it. */
@Component({
  selector: 'rename-executor',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, KwUiButtonComponent, TextFormMobileControlComponent, TranslatePipe],
  templateUrl: './rename-executor-mobile.component.html',
  styleUrl: './rename-executor-mobile.component.scss',
})
export class RenameExecutorMobileComponent implements OnDestroy {
  @Input({ required: true }) model!: RenameExecutorViewModel;
  @Input() productType?: ProductTypes;
  @Output() readonly editChange = new EventEmitter<boolean>();
  /** Emits the new name when the bank has saved it. */
  @Output() readonly renamed = new EventEmitter<string>();

  protected form?: RenameExecutorFormViewModel;
  protected loading = false;

  private readonly _left = new Subject<void>();

  constructor(
    private readonly _productService: ProductService,
    private readonly _modal: IModalService,
  ) {}

  @Input()
  get edit(): boolean {
    return Boolean(this.form);
  }
  set edit(edit: boolean) {
    // With a two-way binding the parent writes the value back after editChange. The early return
    // keeps that from replacing the form and the text in it.
    if (edit === this.edit) return;
    // The old form has to let go of its subscriptions before the reference to it is dropped.
    this.form?.unsubscribeFromChanges();
    this.form = edit ? new RenameExecutorFormViewModel() : undefined;
    this.form?.fromModel(this.model);
  }

  ngOnDestroy(): void {
    this.form?.unsubscribeFromChanges();
    this._left.next();
    this._left.complete();
  }

  protected startEditing(event: Event): void {
    event.stopPropagation();
    this.toggle(true);
  }

  protected toggle(edit: boolean): void {
    this.edit = edit;
    this.editChange.emit(edit);
  }

  protected save(event: Event): void {
    event.preventDefault();
    if (!this.form?.CanSubmit || this.loading) return;
    // Read once before the request, so that the bank, the model and renamed get the same name even
    // if the field changes meanwhile.
    const alias = this.form.toModel();
    this.loading = true;
    this._productService
      .changeAlias(this.model.Id, alias, this.productType)
      .pipe(
        takeUntil(this._left),
        finalize(() => (this.loading = false)),
      )
      .subscribe({
        next: () => {
          // The model comes first, so listeners to renamed already read the new Title. toggle
          // comes last because it drops the form; after an error the form stays open with the
          // typed text.
          this.model.updateAlias(alias);
          this.renamed.emit(alias);
          this.toggle(false);
        },
        error: (error) => this._modal.showError(error),
      });
  }
}
