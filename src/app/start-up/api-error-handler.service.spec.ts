/*
 * Feeds one error per case through the real error service and checks what the user gets to see.
 * The report function starts the handler with mocks for the session and the pop-ins, then adds a
 * single error. The tables cover the outcomes: a code is shown, nothing is shown, or the session
 * is told of a refused login.
 */
import { TestBed } from '@angular/core/testing';
import { ApiErrorHandler } from './api-error-handler.service';
import { ServerService } from '../server-service/server.service';
import { TavrinoError, TavrinoErrorType } from '../services-api/connection/tavrino-error';
import { TavrinoErrorService } from '../services-api/connection/tavrino-error.service';
import { PopInService } from '../tavrino/services/pop-in.service';

describe('ApiErrorHandler', () => {
  const session = { loginRefused: vi.fn() };
  const popIns = { showAPIError: vi.fn() };

  function report(status: number | undefined, code: number | string, description?: string): void {
    // The mocks are shared by the cases, so calls from an earlier one would spoil the counts.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: ServerService, useValue: session },
        { provide: PopInService, useValue: popIns },
      ],
    });
    TestBed.inject(ApiErrorHandler).start();
    const error = { status, error: { code, description } };
    TestBed.inject(TavrinoErrorService).addError(
      new TavrinoError(error, TavrinoErrorType.ServerError),
    );
  }

  const wrapped = (...inner: string[]) =>
    inner.map((text) => `failed vk-error-start${text}vk-error-end`).join(' ');

  // Of several inner errors the last one counts, so 1001 and 50230 give 50230. An inner object
  // without ERROR_CODE gives NaN, as Number(undefined) does, while an empty inner text can't be
  // parsed and leaves the outer code 1.
  it.each([
    [500, 50222, undefined, 50222],
    [404, 50201, 'no item fim:lamp', 50201],
    [400, 50041, undefined, 50041],
    [undefined, 'SEQUENCES.MAXIMUM_ACTIONS', undefined, 'SEQUENCES.MAXIMUM_ACTIONS'],
    [500, 1, wrapped('{"ERROR_CODE":"50222"}'), 50222],
    [500, 1, wrapped('{"ERROR_CODE":1001}', '{"ERROR_CODE":50230}'), 50230],
    [500, 1, wrapped('{}'), NaN],
    [500, 1, wrapped(''), 1],
    [500, 1, 'vk-error without an object', 1],
  ])('shows status %s with code %s and text %s as %s', (status, code, description, shown) => {
    report(status, code, description);
    expect(popIns.showAPIError).toHaveBeenCalledExactlyOnceWith(shown, true);
    expect(session.loginRefused).not.toHaveBeenCalled();
  });

  it.each([
    [404, 50201, 'fim:presence:service is unknown'],
    [400, 50040, undefined],
  ])('says nothing of status %s with code %s', (status, code, description) => {
    report(status, code, description);
    expect(popIns.showAPIError).not.toHaveBeenCalled();
  });

  it('leaves a refused login to the session, without a word', () => {
    report(401, 401);
    expect(session.loginRefused).toHaveBeenCalledOnce();
    expect(popIns.showAPIError).not.toHaveBeenCalled();
  });
});
