/** The tabs of a filtered history, by what stands in them. */
export type HistoryTab = 'all' | 'incoming' | 'outgoing' | 'not_signed' | 'decline' | 'docvisa' | 'in_progress' | 'to_send';
