/** The result of comparing a payment to the budget with its charge in the state's payment system (GIS GMP). */
export enum GisGmpStatuses {
  request_not_sent = '0',
  request_sent_no_resp = '1',
  details_matched = '2',
  details_didnt_match = '3',
  response_not_received = '4',
  no_gis_gmp_answer = '5',
  wrong_request = '6',
}

/** The user's decision about a payment that differs from its charge. */
export enum GisGmpClientChoice {
  CLIENT_ACCEPTED_DATA = '1',
  CLEINT_CHOSE_OWN_DATA = '2',
  REPEAT_GIS_GMP_REQUEST = '3',
}
