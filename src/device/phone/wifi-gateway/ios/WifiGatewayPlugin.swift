import Capacitor
import Foundation
import Network

/// Tells the address of the gateway of the phone's Wi-Fi network.
@objc(WifiGatewayPlugin)
public class WifiGatewayPlugin: CAPPlugin, CAPBridgedPlugin {
    public let identifier = "WifiGatewayPlugin"
    public let jsName = "WifiGateway"
    public let pluginMethods: [CAPPluginMethod] = [
        CAPPluginMethod(name: "getAddress", returnType: CAPPluginReturnPromise)
    ]

    @objc func getAddress(_ call: CAPPluginCall) {
        let monitor = NWPathMonitor(requiredInterfaceType: .wifi)
        monitor.pathUpdateHandler = { path in
            monitor.cancel()
            for case .hostPort(host: .ipv4(let address), port: _) in path.gateways {
                call.resolve(["address": address.rawValue.map { String($0) }.joined(separator: ".")])
                return
            }
            call.reject("The phone is on no Wi-Fi network with a gateway")
        }
        monitor.start(queue: .main)
    }
}
