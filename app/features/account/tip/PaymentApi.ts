import { dioClient } from "#app/core/http/DioClient.ts";
import { path } from "#app/core/http/path.ts";

interface OrderRequest {
  channel: string;
  productCode: string;
  /** Lets the server know the same order again when it comes twice. */
  clientRequestId: string;
}

export const PaymentApi = {
  tipProducts: () => dioClient.request(true, "/payment/tip-products", { reads: true }),
  createOrder: (data: OrderRequest) => dioClient.request(true, "/payment/orders", { method: "POST", data }),
  order: (orderNo: string) => dioClient.request(true, path`/payment/orders/${orderNo}`, { reads: true }),
};
