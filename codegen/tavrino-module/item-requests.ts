/** The requests that most items answer, whatever they are. */
export const ITEM_READS = ['getItem', 'getOperations', 'getProperties', 'getProperty'] as const;
