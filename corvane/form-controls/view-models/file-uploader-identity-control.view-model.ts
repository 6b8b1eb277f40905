/*
 * Files marked as removed stay in the value of this control but don't satisfy its required check:
 * the validator looks for a file without the mark.
 */
import { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';

import { FileUploadViewModel } from './file-upload.view-model';
import { FileUploaderControlViewModel } from './file-uploader-control.view-model';
import { FormControlOptions } from './form-control.options';
import { FormControlTypes } from './form-control-types';

/** The files of a workflow document: removed ones stay in the list and don't count. */
export class FileUploaderIdentityControlViewModel extends FileUploaderControlViewModel<FileUploadViewModel> {
  readonly FilesAlreadyUpload: unknown[] = [];

  constructor(name: string, options?: FormControlOptions | null) {
    super(name, options, FormControlTypes.UploadFilesIdentity);
  }

  static fileRequired({ value }: AbstractControl): ValidationErrors | null {
    // A value that isn't a list counts as no file; so does `[]` or a list where each file has
    // `IsRemove`.
    const hasFile = Array.isArray(value) && value.some((file: FileUploadViewModel) => !file.IsRemove);
    return hasFile ? null : { fileExist: 'Выберите файл' };
  }

  addUploadFiles(files: unknown): void {
    this.FilesAlreadyUpload.push(files);
  }

  override getValidators(options?: FormControlOptions | null): ValidatorFn[] {
    if (!options) return [];
    const required = options.required === true ? [FileUploaderIdentityControlViewModel.fileRequired] : [];
    // The parent's required check only looks at the length, so one removed file would pass it. Its
    // check for refused files stays.
    return [...required, ...super.getValidators({ ...options, required: false })];
  }
}
