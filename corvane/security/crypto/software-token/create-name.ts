import { ObjectIdentifier, PrintableString, Sequence, Set as AsnSet, Utf8String } from 'asn1js';
import { RelativeDistinguishedNames } from 'pkijs';

import { OID } from 'corvane/security/crypto/oid';

/** Creates the name of a subject or an issuer, with a separate set for each attribute. Empty attributes are left out. */
export function createName(attributes: [type: OID, text: string | undefined][]): RelativeDistinguishedNames {
  const sets = attributes.flatMap(([type, text]) => {
    if (!text) return [];
    const value = type === OID.COUNTRY_NAME ? new PrintableString({ value: text }) : new Utf8String({ value: text });
    return new AsnSet({ value: [new Sequence({ value: [new ObjectIdentifier({ value: type }), value] })] });
  });
  return RelativeDistinguishedNames.fromBER(new Sequence({ value: sets }).toBER());
}
