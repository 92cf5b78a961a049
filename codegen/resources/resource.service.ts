import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { BoxClient, requireArguments } from '../box-client';

export interface GetSortedResourcesArguments {
  /** Uid of the item whose resources are wanted, such as a camera. */
  associatedItemUID?: string;
  /** Without it come resources of every kind. */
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
const JSON_BODY = { 'Content-Type': 'application/json' };

/** The files that the box stores: pictures and recordings of cameras, pictures of groups. */
@Injectable({ providedIn: 'root' })
export class ResourceService extends BoxClient {
  /** Uploads a file with its description. The answer names the new resource, not always as JSON. */
  addResources(metadata: string | Blob, file: Blob): Observable<string> {
    requireArguments('addResources', { metadata, file });
    const body = new FormData();
    body.append('metadata', metadata);
    body.append('file', file);
    return this.request('POST', '/API/management/resources/upload', {
      body,
      responseType: 'text',
    });
  }

  getSortedResources(body: GetSortedResourcesRequest): Observable<GetSortedResourcesResponse> {
    requireArguments('getSortedResources', { body });
    return this.request('PUT', `${ADMIN_OPERATIONS}/getSortedResources`, {
      body,
      headers: JSON_BODY,
    });
  }

  removeByRessourcesId(body: IdResources): Observable<unknown> {
    requireArguments('removeByRessourcesId', { body });
    return this.request('PUT', `${ADMIN_OPERATIONS}/remove`, { body, headers: JSON_BODY });
  }

  operationsGet(): Observable<unknown> {
    return this.request('GET', ADMIN_OPERATIONS);
  }
}
