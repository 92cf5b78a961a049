import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { Observable, map } from 'rxjs';
import { BoxClient, requireArguments } from '../box-client';

export interface GetSortedResourcesArguments {
  /** Uid of the item that the resources belong to, such as a camera. */
  associatedItemUID?: string;
  /** All types by default. */
  type?: 'IMG' | 'VIDEO';
  limit?: number;
  offset?: number;
}
export interface GetSortedResourcesRequest {
  arguments: GetSortedResourcesArguments[];
}
export interface GetSortedResourcesResponse {
  result?: ResourceInformation[];
}
export interface ResourceInformation {
  uid: string;
  resourceType: 'IMG' | 'VIDEO' | 'THUMBNAIL';
  /** Milliseconds since the epoch. */
  itemTimestamp: number;
}
/** The uids of the resources to remove. */
export interface IdResources {
  arguments: string[];
}

const ADMIN_OPERATIONS = '/m2m/fim/items/fim:resources:admin/operations';
const consumes = ['application/json', 'multipart/form-data'];

/** Files stored on the box: pictures and recordings of cameras, and pictures of groups. */
@Injectable({ providedIn: 'root' })
export class ResourceService extends BoxClient {
  /**
   * Uploads a file with its description and returns the new resource. The response is parsed here, not by
   * `HttpClient`: if it isn't JSON, the stream fails with the `text` in `error`, and no error message is shown.
   */
  addResources(metadata: string | Blob, file: Blob): Observable<unknown> {
    requireArguments('addResources', { metadata, file });
    const body = new FormData();
    body.append('metadata', metadata);
    body.append('file', file);
    return this.request<string>('POST', '/API/management/resources/upload', {
      body,
      consumes,
      responseType: 'text',
    }).pipe(map(parse));
  }

  getSortedResources(body: GetSortedResourcesRequest): Observable<GetSortedResourcesResponse> {
    requireArguments('getSortedResources', { body });
    return this.request('PUT', `${ADMIN_OPERATIONS}/getSortedResources`, {
      body,
      consumes,
    });
  }

  removeByRessourcesId(body: IdResources): Observable<unknown> {
    requireArguments('removeByRessourcesId', { body });
    return this.request('PUT', `${ADMIN_OPERATIONS}/remove`, { body, consumes });
  }

  operationsGet(): Observable<unknown> {
    return this.request('GET', ADMIN_OPERATIONS);
  }
}

export const APIS = [ResourceService];

function parse(text: string): unknown {
  try {
    return text ? JSON.parse(text) : null;
  } catch (error) {
    throw new HttpErrorResponse({ status: 200, error: { error, text } });
  }
}
