import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, ElementRef, EventEmitter, Input, Output, ViewChild } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, Observable, tap } from 'rxjs';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';

/** In milliseconds. The page gets the text after this pause in typing. */
const pause = 300;

/** The search field of the lists. The page filters the list itself. */
@Component({
  selector: 'app-custom-searchbar',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, CustomIconComponent, ReactiveFormsModule, TranslatePipe],
  host: { '[attr.title]': 'null' },
  templateUrl: './custom-searchbar.component.html',
  styleUrl: './custom-searchbar.component.scss',
})
export class CustomSearchbarComponent {
  /** "half" tells the page when the search opens; "expand" shows a title until then. */
  @Input() type: 'full' | 'half' | 'expand' = 'full';
  @Input() placeholder = 'Найти';
  @Input() title = '';
  @Output() readonly search = new EventEmitter<string | null>();
  @Output() readonly expand = new EventEmitter<void>();
  @Output() readonly cancel = new EventEmitter<void>();

  @ViewChild('field') field?: ElementRef<HTMLInputElement>;

  readonly control = new FormControl<string | null>('');
  isExpanded = false;
  /** Only the template subscribes, so a destroyed search bar reports nothing more. */
  readonly changes$: Observable<string | null> = this.control.valueChanges.pipe(
    debounceTime(pause),
    tap((text) => this.search.emit(text)),
  );

  clear(): void {
    this.control.setValue(null);
  }

  onExpand(): void {
    if (this.isExpanded) return;
    this.isExpanded = true;
    this.expand.emit();
  }

  onCancel(): void {
    this.isExpanded = false;
    if (this.control.value) this.clear();
    this.cancel.emit();
  }

  /** A closed "half" search field shows a shorter placeholder. */
  protected get hint(): string {
    return this.type === 'half' && !this.isExpanded ? 'Поиск' : this.placeholder;
  }

  protected onFocus(): void {
    if (this.type === 'half') this.onExpand();
  }

  /** In the type "expand" the field is drawn only when the search opens, so the focus has to wait. */
  protected open(): void {
    this.onExpand();
    setTimeout(() => this.field?.nativeElement.focus());
  }
}
