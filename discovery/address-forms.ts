/**
 * Tells by form alone whether a text is an IP address or a serial number, with patterns that must
 * match the whole text.
 */
const byte = '(25[0-5]|2[0-4]\\d|1?\\d?\\d)';
const ipv4 = new RegExp(`^${byte}(\\.${byte}){3}$`);
const fullIpv6 = /^[0-9a-f]{1,4}(:[0-9a-f]{1,4}){7}$/i;
const compressedIpv6 = /^(?=.*::)(?!.*::.*::)(:|[0-9a-f]{1,4})?(:[0-9a-f]{0,4}){1,7}$/i;
/**
 * The lookahead demands a digit, so DEADBEEF fails.
 */
const serialNumber = /^(?=.*\d)[0-9a-f]{8,16}$/i;

export const isIpv4 = (text: string): boolean => ipv4.test(text);
export const isIp = (text: string): boolean =>
  isIpv4(text) || fullIpv6.test(text) || compressedIpv6.test(text);
export const isSerialNumber = (text: string): boolean => serialNumber.test(text);
