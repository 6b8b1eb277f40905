import { ValidatorFn } from '@angular/forms';
import { Subject } from 'rxjs';

import { FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';
import { FormControlViewModel } from './form-control.view-model';
import { FormValue } from './form-value';

/** The files attached to a document; the value is always a list. */
export class FileUploaderControlViewModel<TFile = File> extends FormControlViewModel {
  /** Asks the field to open the phone's file dialog. */
  readonly OpenFileDialogRequested = new Subject<void>();
  /** Emits each list that is set by `setFiles`. */
  readonly OnSetFiles = new Subject<TFile[]>();

  /**
   * Chosen files that can't be sent. While there are any, the form can't be saved: the user would think that these files were sent, too.
   */
  Refused: TFile[] = [];

  constructor(name: string, options?: FormControlOptions | null, type = FormControlTypes.UploadFiles) {
    super(name, type, [], options);
    this.complete([]);
  }

  get IsMultiple(): boolean {
    return Boolean(this.ControlOptions.isMultiple);
  }

  /** In bytes, as is the size of all files together. */
  get MaxSingleFileSize(): number | undefined {
    return this.ControlOptions.maxSingleFileSize;
  }

  get MaxFilesSize(): number | undefined {
    return this.ControlOptions.maxFilesSize;
  }

  get AllowedExtensions(): string[] {
    return this.ControlOptions.allowedExtensions ?? [];
  }

  setFiles(files: TFile[], change = true, markAsTouched = true): void {
    this.setValue(files, change, markAsTouched);
    this.OnSetFiles.next(files);
  }

  setRefused(files: TFile[]): void {
    this.Refused = files;
    this.Control.updateValueAndValidity();
  }

  override getValidators(options?: FormControlOptions | null): ValidatorFn[] {
    // The base constructor calls this before the class has its fields.
    const refused = () => (this.Refused?.length ? { refusedFiles: 'Уберите файлы, которые нельзя отправить' } : null);
    const missing: ValidatorFn = ({ value }) => (options?.required && !value?.length ? { missingFiles: 'Приложите файл' } : null);
    return [...super.getValidators({ ...options, required: false }), missing, refused];
  }

  override modelFormat(files: FormValue): FormValue {
    return files ?? [];
  }
}
