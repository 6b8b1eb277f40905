/*
 * Loads a text into the form of either list, then checks its validity and that the model comes
 * back whole, even when the text is refused.
 */
import { DescriptionCreateFormViewModel } from './description-create-form.view-model';

describe('DescriptionCreateFormViewModel', () => {
  // One character over the limit of 210.
  const long = 'я'.repeat(211);

  it.each([
    ['purpose', 'Аренда', true],
    ['purpose', long, false],
    ['purpose', '', false],
    ['purpose_fc', 'Rent', true],
    ['purpose_fc', 'R'.repeat(211), true],
    ['purpose_fc', 'Rеnt with a Cyrillic "е"', false],
  ])('in the list "%s" the text %j is accepted: %s', (kind, text, isValid) => {
    const form = new DescriptionCreateFormViewModel(kind);
    form.fromModel({ Id: 5, Purpose: text });

    expect(form.Form.valid).toBe(isValid);
    expect(form.toModel()).toEqual({ Id: 5, Purpose: text, Kind: kind });
  });
});
