/*
 * Checks how attachments and sliders turn raw input into what the form holds. Files pass from the
 * browser's object to the request and through the required check of the identity control. Settings
 * become limits in bytes, and slider options become a track configuration and numbers read back
 * from the control.
 */
import { AttachmentSettings, readAttachmentLimits } from './attachment-limits';
import { FileChangeViewModel } from './file-change.view-model';
import { FileUploadViewModel } from './file-upload.view-model';
import { FileUploaderIdentityControlViewModel } from './file-uploader-identity-control.view-model';
import { RangeSliderControlViewModel } from './range-slider-control.view-model';
import { SliderControlViewModel } from './slider-control.view-model';
import { SliderRangeControlViewModel } from './slider-range-control.view-model';

describe('files', () => {
  it('go to the server under their full name, as bare Base64', async () => {
    const file = new FileChangeViewModel(new File(['%PDF-1'], 'report.final.pdf', { type: 'application/pdf' }));
    // Only the last point starts the extension, so `report.final` stays whole. The size is 6, as
    // the content has six one-byte characters.
    expect(file).toMatchObject({ OriginName: 'report.final', Extension: '.pdf', Size: 6, Valid: true });
    await file.convertToBase64();
    expect(file.toModel()).toEqual({ filename: 'report.final.pdf', documentid: null, filebase64: btoa('%PDF-1') });
  });

  it('fill a required field only until they are removed', () => {
    const control = new FileUploaderIdentityControlViewModel('Files', { required: true });
    const announced = vi.fn();
    control.OnSetFiles.subscribe(announced);
    const file = new FileUploadViewModel({ Id: 1, OriginName: 'scan', Extension: '.pdf', Size: 1, FileName: 'a1' });
    // `false` suppresses the value change event, but `OnSetFiles` still emits: one call with one
    // argument, the list.
    control.setFiles([file], false);
    expect([control.Control.valid, announced.mock.calls]).toEqual([true, [[[file]]]]);

    file.markAsRemove();
    // Marking the file changes only its flag. Setting the list again makes the control validate it
    // anew.
    control.setFiles([file]);
    expect(control.Control.errors).toEqual({ fileExist: 'Выберите файл' });
    // The copy is built from the record's fields and doesn't take over `IsRemove`, so one of the
    // two files counts.
    control.setFiles([file, FileUploadViewModel.copy(file)]);
    expect(control.Control.valid).toBe(true);
  });
});

it.each([
  [
    'in megabytes unless the bank names a unit',
    { 'ATTACH/MAX_TOTAL_SIZE': '10', 'ATTACH/MAX_FILESIZE': 2, 'ATTACH/FILE_EXTENSIONS': 'pdf,jpg' },
    { maxFilesSize: 10 * 2 ** 20, maxSingleFileSize: 2 * 2 ** 20, allowedExtensions: ['pdf', 'jpg'] },
  ],
  [
    'from a list, and nothing from a broken pattern',
    [
      { name: 'ATTACH/FILESIZE_UNIT', value: 'KB' },
      { name: 'ATTACH/MAX_TOTAL_SIZE', value: '300' },
      { name: 'ATTACH/FILE_REGEX', value: '(' },
    ],
    { maxFilesSize: 300 * 1024 },
  ],
])('reads the limits of attachments %s', (_, settings, limits) => {
  // `toEqual` ignores keys that are undefined, so a limit that can't be read may be absent or
  // undefined. In the second case 300 KB give 307200 bytes.
  expect(readAttachmentLimits(settings as AttachmentSettings)).toEqual(limits);
});

describe('sliders', () => {
  it('stop only at the listed values', () => {
    const slider = new RangeSliderControlViewModel('Term', 36, null, { RangeList: [36, 12, 24, 60] });
    expect(slider.NotData).toBe(false);
    // The list is sorted first. Four values leave three equal gaps of 33.3% of the track, and each
    // pair holds a value and the distance to the next: 36 is followed by 60, hence 24. The last
    // value has no next one, hence 0.
    expect(slider.Config).toMatchObject({
      start: 36,
      range: { min: [12, 12], '33.333333333333336%': [24, 12], '66.66666666666667%': [36, 24], max: [60, 0] },
    });
    expect(new RangeSliderControlViewModel('Term', 12, null, { RangeList: [12] })).toMatchObject({
      NotData: true,
      Config: { range: { min: [12, 0] } },
    });
  });

  it('complete their settings and read the values of the track', () => {
    const slider = new SliderControlViewModel('Sum', 70, null, { min: 50_000, max: 3_000_000 });
    expect([slider.Config, slider.IsPristine]).toEqual([
      { min: 50_000, max: 3_000_000, step: 6000, accuracy: 0.5, initValue: { start: 70 } },
      true,
    ]);
    // The text is written past the view model, straight into the Angular control; the space is
    // dropped and the comma read as a decimal point.
    slider.Control.setValue('1 500,5');
    expect([slider.getValue(), slider.IsPristine]).toEqual([1500.5, false]);
  });

  it('hold an interval with two handles', () => {
    const slider = new SliderRangeControlViewModel('Sum', { min: 1, max: 5 }, { useRange: true, max: 149 });
    expect([slider.getValue(), slider.Options.step, slider.Options.initValue]).toEqual([{ min: 1, max: 5 }, 0.2, undefined]);
    const changed = new SliderRangeControlViewModel('Sum', 1, { max: 149 });
    // The slider starts with a single number, so the interval must be switched on before a pair is
    // set.
    changed.updateConfig(null, { useRange: true });
    changed.setValue({ min: 1, max: 5 });
    expect(changed.getValue()).toEqual({ min: 1, max: 5 });
  });
});
